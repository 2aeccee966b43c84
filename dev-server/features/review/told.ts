import { localStamp } from '@/core/format';
import type { Visit as VisitAnswer } from '@/review/VisitDetail';
import type { Company } from '../../company/company';
import { customerOf, kinds, specialties, titleOf } from '../../company/customers/customers';
import { chipOf } from '../../company/customers/messages';
import { gradeFor } from '../../company/periods/gradeRules';
import { lookOf, ownRows, typeBy } from '../../company/visits/ownRows';
import type { Visit } from '../../company/visits/visits';

const categories: Record<string, string> = {
  in_person: 'ویزیت حضوری',
  phone: 'ویزیت تلفنی',
  data: 'ورود اطلاعات',
};

/** A visit as the app is told of it, with the names of everybody and everything in it. */
export function told(company: Company, visit: Visit): VisitAnswer {
  const { line, place_id, message_ids, values, client_id, history, analysis, attachments, ...shown } = visit;
  const customer = customerOf(company, visit);
  const rep = company.people.find(({ id }) => id === String(visit.rep_id));
  const made = company.lines.find(({ name }) => name === line);
  const holders = customer?.reps ?? [];
  const type = typeBy(company, visit.type_code);
  return {
    ...shown,
    customer: customer && {
      title: titleOf(customer),
      ...(customer.type === 'doctor'
        ? {
            specialty_fa: customer.specialty && specialties[customer.specialty],
            badge: gradeFor(company, customer, made),
          }
        : { kind_fa: kinds[customer.kind] }),
    },
    rep: rep && { name: rep.name },
    of: type && lookOf(type),
    own: type && ownRows(company, type, values),
    category: visit.double_with ? 'دابل ویزیت' : categories[visit.vtype],
    checkout: after(visit.checkin, visit.duration),
    imported: visit.source === 'dormilan',
    auto: company.decisions.find(({ kind, ref_id }) => kind === 'visit' && ref_id === visit.id),
    message_texts: company.productMessages
      .filter(({ id }) => message_ids.includes(id))
      .map((message) => ({ id: message.id, key: chipOf(message), text: message.text })),
    followups: company.followups
      .filter(({ visit_id }) => visit_id === visit.id)
      .map(({ id, action, due, done_at }) => ({ id, action, due, done: !!done_at })),
    attachments: attachments.flatMap(({ id, ...words }) => {
      const file = company.files.get(id)?.about;
      if (!file) return [];
      const kind = file.kind === 'voice' ? 'voice' : file.mime.startsWith('image/') ? 'image' : 'file';
      return [{ id, kind, url: file.url, name: file.name, size: file.size, ...words }];
    }),
    other_owner: holders.length > 0 && !holders.includes(String(visit.rep_id)) ? Number(holders[0]) : null,
  };
}

/** A local stamp some minutes later. */
function after(stamp: string, minutes: number): string {
  const at = new Date(stamp);
  at.setMinutes(at.getMinutes() + minutes);
  return localStamp(at);
}
