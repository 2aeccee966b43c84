import type { LocationProof } from '@/core/location';
import type { VisitFormState } from '@/visits/state';
import { exampleForm, exampleVisit } from '@/visits/state/examples.fixture';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { geoLine } from './geoLine';

const HERE = { lat: 35.7575, lng: 51.4099 };

/** What a rep reads who stands some metres north of a pharmacy. */
function line(metres: number | null, fix: Partial<LocationProof> = {}, patch: Partial<VisitFormState> = {}) {
  const s = exampleVisit('pharmacy:4', { type: 'set', patch });
  const geo = metres === null ? null : { ...HERE, lat: HERE.lat - metres / 111_195 };
  const data = exampleForm({ c: { ctype: 'pharmacy', id: 4, title: 'داروخانه' }, geo });
  const proof = { ...HERE, accuracy: 10, at: Date.now(), trust: 'device', ...fix };
  const checkin = { proof, problem: null, busy: false, slow: false };
  const f = { s, data, checkin, arrival: null, live: true, place: null } as unknown as VisitFormHandle;
  return geoLine(f)?.text;
}

test.each([
  ['📍 فاصله تا محل: ۳۰ متر ✓', line(30)],
  ['⚠️ فاصله تا محل ۴۰۰ متر؛ بیش از ۳۰۰ متر', line(400)],
  ['⚠️ موقعیت از یک برنامه تغییر GPS می‌آید.', line(30, { trust: 'mocked' })],
  ['📍 موقعیت شما با ویزیت ثبت می‌شود (تقریبی، دقت ±۱۵۰ متر).', line(null, { accuracy: 150 })],
  [undefined, line(400, {}, { vtype: 'phone' })],
])('%s', (expected, text) => expect(text).toBe(expected));
