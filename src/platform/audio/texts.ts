export const MICROPHONE_REFUSED = 'اجازه دسترسی به میکروفون داده نشد';
export const NOTHING_RECORDED = 'فایل ضبط پیدا نشد';
