/** Asked before a form is left that wasn't sent. */
export const DROPS_FORM = 'این فرم هنوز ثبت نشده است و آنچه در آن نوشته‌اید از بین می‌رود.';
