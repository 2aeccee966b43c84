import { num } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { isFew, ratesOf, wholeCounts } from './rates';
import type { SuggestionCounts } from './SuggestionReport';

/** Narrower than usual: all four fit in one row sooner. */
const SMALL = 130;

/** How the suggestions of all reps fared. */
export function Totals({ of }: { of: SuggestionCounts }) {
  const counts = wholeCounts(of);
  const { shown, rated } = counts;
  const rates = ratesOf(counts);
  const few = isFew(shown) && 'داده کم';
  const usefulNote = isFew(rated) ? `داده کم: ${num(rated)} ارزیابی` : `از ${num(rated)} ارزیابی`;
  return (
    <KpiRow>
      <Kpi minWidth={SMALL} label="پیشنهاد ارائه‌شده" value={shown} />
      <Kpi
        minWidth={SMALL}
        label="ارزیابی‌شده توسط مدرپ"
        value={rates.rated.text}
        frac={rates.rated.share}
        sub={few || `${num(rated)} پیشنهاد`}
      />
      <Kpi
        minWidth={SMALL}
        label="مفید از نگاه مدرپ"
        value={rates.useful.text}
        frac={rates.useful.share}
        sub={rated === 0 ? 'هنوز ارزیابی‌ای نیست' : usefulNote}
      />
      <Kpi
        minWidth={SMALL}
        label="اجراشده در ویزیت"
        value={rates.followed.text}
        frac={rates.followed.share}
        sub={few || 'محصول پیشنهادی ظرف ۷ روز در ویزیت آمده است'}
      />
    </KpiRow>
  );
}
