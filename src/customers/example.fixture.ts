import type { Customer, CustomerRecord } from './Customer';

/** For tests: what the server tells of a doctor, with whatever matters in its place. */
export const exampleDoctor = (
  of: Omit<Partial<Customer>, 'c'> = {},
  record: Partial<CustomerRecord> = {},
): Customer => ({
  c: {
    ctype: 'doctor',
    id: 7,
    title: 'دکتر پیمان آذرنیا',
    city: 'تهران',
    address: 'ونک، پلاک ۱۲',
    ...record,
  },
  tabs: ['summary', 'history', 'messages', 'info'],
  visits: [],
  list_reps: [],
  fus: [],
  mi: [],
  messages: {},
  linked_doctors: [],
  staff: [],
  ...of,
});
