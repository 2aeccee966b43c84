/** What the server tells of a recorded visit, as far as its badges need it. */
export interface ReviewedVisit {
  /** "auto" was approved by a rule, "approved" by a manager. */
  review?: 'pending' | 'rejected' | 'approved' | 'auto' | null;
  valid?: boolean | null;
  /** The customer wasn't there. */
  absent?: boolean | null;
  /** Recorded on a later day. */
  late?: boolean | null;
  trust?: string | null;
  /** Null without a position. */
  lat?: number | null;
  off_time?: string | null;
  source?: string | null;
  vtype?: string | null;
}

/** Why a visit waits for its manager. */
export function reviewWhy(visit: ReviewedVisit): string {
  if (visit.late) return 'ثبت با تأخیر';
  if (visit.trust === 'mocked') return 'موقعیت ساختگی';
  if (visit.lat === null) return 'بدون موقعیت';
  if (visit.off_time) return 'خارج از زمان تعیین‌شده';
  return 'مغایرت موقعیت';
}

/** A visit in person, recorded on the spot with this app, should have a position. */
export function noLocation(visit: ReviewedVisit): boolean {
  return (
    visit.source === 'app' &&
    visit.vtype === 'in_person' &&
    !visit.absent &&
    !visit.late &&
    visit.lat === null
  );
}
