export type LocationProblem = 'denied' | 'blocked' | 'coarse' | 'off';

export const GEO_MESSAGE = {
  denied: 'برای ثبت ورود حضوری، اجازه دسترسی به موقعیت را بدهید.',
  blocked:
    'اجازه موقعیت برای زلوان بسته است؛ در تنظیمات برنامه، «موقعیت مکانی» را روی «فقط هنگام استفاده» بگذارید.',
  coarse: 'برای ثبت ورود حضوری، اجازه موقعیت «دقیق» را هم بدهید؛ موقعیت تقریبی یک کیلومتر یا بیشتر خطا دارد.',
  off: 'موقعیت مکانی (GPS) گوشی خاموش است.',
  notfound: 'موقعیت شما پیدا نشد؛ GPS را روشن کنید یا در فضای باز دوباره امتحان کنید.',
};

export class LocationError extends Error {
  readonly kind: LocationProblem | 'notfound';

  constructor(kind: LocationProblem | 'notfound') {
    super(GEO_MESSAGE[kind]);
    this.name = 'LocationError';
    this.kind = kind;
  }
}
