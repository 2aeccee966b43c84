import { GRADE_ORDER } from '@/core/format';
import type { StaffMember } from '@/customers/Customer';
import type { Place } from '@/customers/Place';
import type { CustomerRef, CustomerType } from '@/services/customers/reference';
import { titleOf as nameWithTitle } from '@/services/customers/titleOf';

export type { CustomerType };

export interface Customer {
  type: CustomerType;
  /** Counts from 1 within its type: "doctor:17" names one customer. */
  id: number;
  /** As people typed it over the years: some with «دکتر», some with Arabic letters. */
  name: string;
  /** A key of `kinds`. */
  kind: string;
  /** Of doctors: a key of `specialties`. */
  specialty: string | null;
  city: string;
  district: string;
  address: string;
  /** One text may hold several numbers. */
  phone: string | null;
  mobile: string | null;
  /** The customer's own position, and where it came from: "exact", "city" is a guess. */
  lat: number | null;
  lng: number | null;
  geo: 'exact' | 'city';
  /** Of doctors: the grade of each product. */
  grades: Record<string, Grade>;
  /** Of pharmacies and centres. */
  rating: string | null;
  /** Who visits this customer, and who of them counts the doctor as a target. */
  reps: string[];
  targets: string[];
  /** Visits a month that were set by hand, by the line's name. */
  perMonth: Record<string, number>;
  places: Place[];
  /** Of doctors: the pharmacy near the office. */
  pharmacy_id: number | null;
  /** People whom the older system knew there. */
  staff: StaffMember[];
  /** Of doctors: office hours as [day, from, to] in minutes after midnight. */
  schedule: [string, number, number][];
  note: string;
}

export interface Grade {
  /** Null when the product is only marked as KOL. */
  grade: string | null;
  kol: boolean;
  day: string;
}

export const specialties: Record<string, string> = {
  cardiology: 'قلب و عروق',
  internal: 'داخلی',
  dermatology: 'پوست و مو',
  neurology: 'مغز و اعصاب',
  psychiatry: 'روان‌پزشکی',
  general: 'عمومی',
};

/** What a customer is. Of the customers that aren't doctors, the type alone doesn't tell. */
export const kinds: Record<string, string> = {
  doctor: 'پزشک',
  pharmacy: 'داروخانه',
  hospital: 'بیمارستان',
  clinic: 'درمانگاه و کلینیک',
  lab: 'آزمایشگاه',
  distributor: 'مرکز پخش',
  fda: 'معاونت غذا و دارو',
};

/** From the most important grade down; "KOL" is a doctor whom others follow. */
export const GRADES: readonly string[] = GRADE_ORDER;

export const refOf = ({ type, id }: Pick<Customer, 'type' | 'id'>): CustomerRef => `${type}:${id}`;

/** The customer of a visit, a plan or a task. */
export const customerOf = (
  { customers }: { customers: Customer[] },
  { ctype, cid }: { ctype: string | null; cid: number | null },
) => customers.find(({ type, id }) => id === cid && type === ctype);

export const titleOf = ({ type, name }: Pick<Customer, 'type' | 'name'>) =>
  nameWithTitle({ ctype: type, name });

export const gradeText = (grade: Grade | undefined): string | null =>
  grade?.kol ? 'KOL' : (grade?.grade ?? null);

/** The doctors whom a rep is to visit. */
export const targetDoctors = ({ customers }: { customers: Customer[] }, rep_id: string): Customer[] =>
  customers.filter(({ type, targets }) => type === 'doctor' && targets.includes(rep_id));

/** The centres where a doctor works. */
export const centersOf = ({ places }: Customer): number[] => places.flatMap(({ center_id: id }) => id ?? []);
