import { fa, when } from '@/core/format';
import type { FieldNames } from '@/core/newest';
import type { Visit } from '@/review/VisitDetail';
import { type PickedCustomer, refOf } from '@/services/customers';
import { checkinIso, typedNumber } from '@/visits/state';
import { cutToChange } from './cutToChange';
import { typedCheckin, type VisitEdit } from './editBody';

/** What can have one value only: where it was changed elsewhere as well, the rep has to know. */
export interface Singles extends Pick<VisitEdit, 'reaction' | 'summary' | 'transcript'> {
  customer: PickedCustomer['id'];
  checkin: string;
  duration: number;
}

export const singlesOf = (v: Visit, edit: VisitEdit): Singles => ({
  customer: edit.customer?.id ?? refOf(v.ctype, v.cid),
  checkin: checkinIso(typedCheckin(edit)) ?? '',
  duration: typedNumber(edit.duration, 0),
  reaction: edit.reaction,
  summary: edit.summary,
  transcript: edit.transcript,
});

/** Of long texts as much is told as shows where they differ from what stands in the sheet. */
export const singleNames = ({ summary, transcript }: VisitEdit): FieldNames<Singles> => ({
  customer: () => 'مشتری دیگری',
  checkin: (at) => `زمان ورود: ${when(at)}`,
  duration: (minutes) => `مدت: ${fa(minutes)} دقیقه`,
  reaction: 'واکنش پزشک',
  summary: (text) => `خلاصه: ${cutToChange(summary, text)[1] || '—'}`,
  transcript: (text) => `متن گزارش: ${cutToChange(transcript, text)[1] || '—'}`,
});
