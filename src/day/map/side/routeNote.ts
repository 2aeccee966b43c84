/** Why the route has no order, or half of one. `mode`: who set it, see `DayMapLayers`. */
export function routeNote(stops: number, mode: string | null | undefined, isRep: boolean): string | null {
  if (mode === 'fixed') return 'خط فقط ساعت‌های قرار را به هم وصل می‌کند؛ بقیه ویزیت‌ها هنوز ترتیب ندارند.';
  if (mode || stops < 2) return null;
  return isRep
    ? 'ترتیب این روز چیده نشده است؛ برای دیدن مسیر، در تقویم «ترتیب روز» را بزنید.'
    : 'مدرپ هنوز ترتیب این روز را نچیده است.';
}
