/** How long a look at what became of a change may take. */
export const LOOK_MS = 10_000;

export const FOUND = { message: 'ثبت شده است؛ فقط پاسخ سرور نرسیده بود.' };
