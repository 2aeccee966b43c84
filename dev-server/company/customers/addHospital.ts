import type { Company } from '../company';
import type { Customer } from './customers';

const DOCTORS = 200;

/** Makes one of the first rep's hospitals a large one: few of its many doctors are on that rep's list. */
export function addHospital({ people, customers }: Company): void {
  const rep = people.find(({ username }) => username === 'rep')?.id ?? '';
  const hospital = customers.find(({ type, id }) => type === 'center' && id === 40);
  if (!hospital) return;
  hospital.name = 'بیمارستان هزار تخت‌خوابی';
  let lastPlace = Math.max(...customers.flatMap(({ places }) => places.map(({ id }) => id)));
  for (const one of customers) one.places = one.places.filter(({ center_id }) => center_id !== hospital.id);

  // those of known customers show other things
  const others = customers.filter(
    ({ type, id, city }) => type === 'doctor' && id > 20 && city === hospital.city,
  );
  const isOwn = ({ reps }: Customer) => reps.includes(rep);
  const doctors = [...others.filter(isOwn).slice(0, 3), ...others.filter((one) => !isOwn(one))];
  for (const { places } of doctors.slice(0, DOCTORS))
    places.push({
      id: ++lastPlace,
      kind: 'hospital',
      label: hospital.name,
      tag: null,
      located: true,
      lat: hospital.lat,
      lng: hospital.lng,
      geo: 'exact',
      address: hospital.address,
      city: hospital.city,
      center_id: hospital.id,
    });
}
