import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import { familyOfType } from '@/records/definitions/families';
import type { RecordType } from '@/records/definitions/types';
import type { RecordReply } from '@/records/form/outbox/types';
import type { RecordPayload } from '@/records/form/types';
import type { Company } from '../../company/company';
import { capsOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import { offeredTypes } from '../../company/records/recordTypes';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { knownVisit, recordVisit } from '../visits/visits';
import { judgeSteps, judgeValues } from './judge';
import { recordBodies } from './payload';

/** Events, calendar items and requests of the types that the company has set up. */
export const records: Feature = ({ call, company, undoable }) => {
  call('GET /types', {}, () => ({ types: offeredTypes(company.definitions), cards: {} }));

  call(
    'POST /records',
    { body: z.looseObject({ type: z.string(), version: z.number() }) },
    ({ body, person, asRep }): RecordReply => {
      const viewer = { person, asRep };
      // before anything is judged: what was stored once is never refused
      const known =
        knownVisit(company, person, body.client_id) ?? knownRecord(company, person, body.client_id);
      if (known) return known;
      const type = typeOf(company, body);
      const family = familyOfType(type);
      if (family === 'visit') return recordVisit(company, viewer, body, type);
      if (!family) throw new Refusal(400, `records of the type ${type.code} can't be made`);

      const own: RecordPayload = recordBodies[family].parse(body);
      judgeSteps(type, own);
      judgeValues(type, own, company, person);

      const record = {
        id: (company.records.at(-1)?.id ?? 7000) + 1,
        rep_id: ownerOf(company, viewer, own.rep).id,
        made_by: person.id,
        created_at: localStampSeconds(Date.now()),
        body: own,
      };
      company.records.push(record);
      return {
        message: `«${type.name}» ثبت شد.`,
        undo: undoable(`«${type.name}» پس گرفته شد.`, () => {
          company.records = company.records.filter((one) => one !== record);
        }),
      };
    },
  );

  call(
    'GET /companions',
    { query: z.strictObject({ rep: z.string().optional() }) },
    ({ query, ...viewer }) => ({
      rows: companionsOf(company, ownerOf(company, viewer, query.rep)),
    }),
  );
};

function knownRecord(company: Company, person: Person, clientId: unknown): RecordReply | undefined {
  const before = company.records.find(
    ({ made_by, body }) => made_by === person.id && body.client_id === clientId,
  );
  if (!before) return undefined;
  const name = company.definitions.published.find(({ code }) => code === before.body.type)?.name;
  return { message: `«${name}» پیش‌تر ثبت شده بود.`, duplicate: true };
}

function typeOf({ definitions }: Company, { type, version }: { type: string; version: number }): RecordType {
  const versions = definitions.published.filter(({ code }) => code === type);
  const own = versions.find((one) => one.version === version);
  if (!versions.length) throw new Refusal(404, 'این نوع پیدا نشد.');
  if (!own) throw new Refusal(400, `version ${version} of ${type} was never published`);
  if (definitions.retired.includes(type))
    throw new Refusal(409, `«${own.name}» دیگر ثبت نمی‌شود.`, { code: 'retired' });
  return own;
}

/** Whose record it is: the viewer's, or that of a rep of his team. */
function ownerOf(company: Company, viewer: Viewer, rep?: string): Person {
  if (!rep || rep === viewer.person.id) return viewer.person;
  const owner = teamOf(company, viewer).find(({ id }) => id === rep);
  if (!owner) throw new Refusal(403, 'این مدرپ در تیم شما نیست.');
  return owner;
}

/** Colleagues whom somebody may name as having come along. */
function companionsOf(company: Company, { id, managerId }: Person) {
  const relationOf = (one: Person) => {
    if (one.id === managerId) return 'manager';
    const isColleague = one.managerId === (managerId ?? id) && one.id !== id;
    return (
      isColleague &&
      (Object.keys(capsOf(company, { person: one, asRep: false })).length > 0 ? 'delegate' : 'team')
    );
  };
  return company.people.flatMap((one) => {
    const relation = relationOf(one);
    return relation ? [{ id: one.id, name: one.name, area: one.area, relation }] : [];
  });
}
