/*
 * Finds gaps in the company's data and reports them as rows, groups of doctors or reps, depending
 * on the check. The doctors are first cut to those the viewer may see, then to those matching the
 * search, and only then tested. Each hit is turned into what the screen shows, with the last visit
 * looked up in a map built once per call.
 */
import type { CheckedDoctor, DataCheckData } from '@/organisation/checks/DataCheckData';
import { fold } from '@/services/customers/search/folding';
import type { Company } from '../../company/company';
import { type Customer, specialties } from '../../company/customers/customers';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';

/** How many doctors a list holds at most. */
const FIRST = 100;

interface Check {
  key: string;
  label: string;
  about: string;
}

/**
 * The keys steer findingsOf: 'duplicates' and 'rep_setup' have cases of their own, and any other
 * key lands in the default branch, where all but 'no_rep' are treated as a check on location. A
 * new check therefore needs its own case there.
 */
export const checks: Check[] = [
  {
    key: 'no_rep',
    label: 'پزشکان بدون مدرپ',
    about: 'در فهرست هیچ مدرپی نیستند؛ در صفحه پزشک به مدرپی سپرده می‌شوند.',
  },
  {
    key: 'no_location',
    label: 'پزشکان بدون موقعیت',
    about: 'موقعیت مطبشان معلوم نیست، پس ویزیت آنها با موقعیت سنجیده نمی‌شود.',
  },
  {
    key: 'duplicates',
    label: 'پزشکان تکراری',
    about: 'نام و شهرشان یکی است؛ شاید دو رکورد از یک پزشک باشند.',
  },
  {
    key: 'rep_setup',
    label: 'مدرپ‌های ناقص',
    about: 'لاین یا ظرفیت ندارند و هدفی برایشان حساب نمی‌شود.',
  },
];

/** What a check finds in the data that concerns the viewer. */
export function findingsOf(company: Company, viewer: Viewer, check: Check, q = ''): DataCheckData {
  const wanted = fold(q);
  const isWanted = (...texts: (string | null)[]) => texts.some((text) => fold(text).includes(wanted));
  // Searching before grouping can't tear duplicates apart, since members of a group share the
  // folded name and the city.
  const doctors = doctorsOf(company, viewer).filter(({ name, city }) => isWanted(name, city));
  const last = lastVisits(company);
  const told = (some: Customer[]) => some.map((one) => toldDoctor(company, one, last.get(one.id)));
  switch (check.key) {
    case 'duplicates': {
      const groups = alike(doctors);
      return { ...check, total: groups.length, rows: [], groups: groups.map(told).map(withReason) };
    }
    case 'rep_setup': {
      const reps = teamOf(company, viewer).filter((one) => one.active && !one.line && isWanted(one.name));
      return {
        ...check,
        total: reps.length,
        rows: [],
        reps: reps.map(({ id, name }: Person) => ({ id, name, problem: 'لاین ندارد', company: null })),
      };
    }
    default: {
      const found = doctors.filter((one) =>
        check.key === 'no_rep'
          ? one.reps.length === 0
          : one.lat === null && !one.places.some(({ located }) => located),
      );
      // All hits are told before the cut, because the order depends on last_visit. With 250 hits
      // the newest 100 are sent, while `total` still says 250.
      const rows = told(found).sort((one, two) => (two.last_visit ?? '').localeCompare(one.last_visit ?? ''));
      return { ...check, total: found.length, rows: rows.slice(0, FIRST) };
    }
  }
}

/** Admins see all doctors, managers those of their reps. */
function doctorsOf(company: Company, viewer: Viewer): Customer[] {
  const doctors = company.customers.filter(({ type }) => type === 'doctor');
  // A doctor without reps gets through only here. The team filter below needs at least one rep in
  // common, so 'no_rep' finds nothing for anyone who goes that way.
  if (viewer.person.role === 'admin' && !isRep(viewer)) return doctors;
  const team = new Set(teamOf(company, viewer).map(({ id }) => id));
  return doctors.filter(({ reps }) => reps.some((id) => team.has(id)));
}

/** The day of each doctor's last visit. */
function lastVisits({ visits }: Company): Map<number, string> {
  const last = new Map<number, string>();
  // The stamps are compared as text, which gives the latest only while they all share one format
  // that sorts by time.
  for (const { ctype, cid, checkin } of visits)
    if (ctype === 'doctor' && checkin > (last.get(cid) ?? '')) last.set(cid, checkin);
  return last;
}

function toldDoctor({ people }: Company, doctor: Customer, last: string | undefined): CheckedDoctor {
  const { id, name, specialty, city, reps } = doctor;
  return {
    id,
    name,
    city,
    region: null,
    specialty: specialty && specialties[specialty],
    rep: people.find((one) => one.id === reps[0])?.name ?? null,
    last_visit: last?.slice(0, 10) ?? null,
    mc_no: id % 3 === 0 ? null : 100_000 + id,
  };
}

function alike(doctors: Customer[]): Customer[][] {
  const groups = new Map<string, Customer[]>();
  for (const doctor of doctors) {
    // The specialty is part of the key, so two doctors of one name and city but different
    // specialties stay apart. Only the name is folded; city and specialty must be equal to the
    // letter.
    const key = `${fold(doctor.name)}/${doctor.city}/${doctor.specialty}`;
    groups.set(key, [...(groups.get(key) ?? []), doctor]);
  }
  return [...groups.values()].filter(({ length }) => length > 1);
}

const withReason = (group: CheckedDoctor[]): CheckedDoctor[] =>
  group.map((doctor) => ({ ...doctor, why: `نام و شهر یکسان: ${doctor.name}` }));
