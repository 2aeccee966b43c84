import type { CustomerRecord } from '../Customer';

export type OfficeHours = [day: string, from: number, to: number];

/** A customer's office hours, whether the server sends them as a list or as the text of one. */
export function scheduleOf({ schedule }: Pick<CustomerRecord, 'schedule'>): OfficeHours[] {
  if (typeof schedule !== 'string') return schedule ?? [];
  try {
    const read: unknown = JSON.parse(schedule);
    return Array.isArray(read) ? read : [];
  } catch {
    return [];
  }
}
