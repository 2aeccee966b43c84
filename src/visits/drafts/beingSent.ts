/** Says why a visit can be neither opened nor deleted now. */
export const BEING_SENT = 'این ویزیت در حال ارسال است؛ چند لحظه صبر کنید.';
