/** What a form that is closed with unsaved changes asks. */
export const DROPS_CHANGES = 'تغییر‌های ذخیره‌نشده این فرم از بین می‌رود.';
