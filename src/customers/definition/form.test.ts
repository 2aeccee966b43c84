import { bodyOf, canSend, type DefineRequest, newCustomer } from './form';

const request: DefineRequest = {
  id: 31,
  rep_id: 105,
  define: {
    kind: 'قلب و عروق',
    name: 'دکتر  آرمین کسایی',
    place_kind: 'clinic',
    center: { id: 12, title: 'مهر' },
  },
};

test('a request fills the form and is approved with it', () => {
  const customer = newCustomer(request);
  expect(customer).toMatchObject({
    type: 'doctor',
    name: 'آرمین کسایی',
    specialty: 'قلب و عروق',
    reps: [105],
  });
  expect(bodyOf(customer, request)).toMatchObject({ request_id: 31, center_id: 12, place_kind: 'clinic' });
  // the centre stays chosen, but an office isn't in it
  expect(bodyOf({ ...customer, placeKind: 'office' }, request).center_id).toBe(0);
  const pharmacy = newCustomer({ ...request, define: { kind: 'داروخانه شبانه‌روزی', name: 'دکترنیا' } });
  expect(pharmacy).toMatchObject({ type: 'pharmacy', specialty: '', name: 'دکترنیا' });
});

test('only a doctor has a first place', () => {
  const typed = { ...newCustomer(), name: ' نور ', specialty: 'x', placeName: ' مطب ' };
  expect(canSend(typed)).toBe(true);
  expect(canSend({ ...typed, name: ' ن ' })).toBe(false);
  const pharmacy = {
    ctype: 'pharmacy',
    name: 'نور',
    specialty: 'x',
    city: '',
    address: '',
    phone: '',
    reps: [],
    target: true,
    request_id: 0,
  };
  const place = { place_kind: 'office', place_tag: 'مطب', center_id: 0 };
  expect(bodyOf({ ...typed, type: 'pharmacy' })).toEqual(pharmacy);
  expect(bodyOf(typed)).toEqual({ ...pharmacy, ctype: 'doctor', ...place });
});
