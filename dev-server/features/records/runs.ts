import type { AiRun, AiRunsAnswer } from '@/records/ai/types';
import { isEmpty } from '@/records/definitions/conditions';
import type { Company } from '../../company/company';
import type { Viewer } from '../../company/people/people';
import { type StoredRecord, type StoredRun, typeOfRecord } from '../../company/records/records';
import { ownRows } from '../../company/visits/ownRows';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { detailOf, findTyped } from './detail';

const STARTS = 3000;

const STATUS = {
  queued: 'در صف تحلیل',
  running: 'در حال تحلیل',
  flagged: 'یادداشت برای مدیر',
  offered: 'پیشنهاد',
};

/** What the AI makes of a record. */
export const runs: Feature = ({ call, company }) => {
  call('GET /records/:id/ai', {}, ({ params, ...viewer }): AiRunsAnswer => {
    const record = findTyped(company, params.id, viewer);
    settle(record);
    return { runs: (record.runs ?? []).map((run) => toldRun(company, record, run, viewer)) };
  });

  call('POST /records/:id/ai/:run/use', {}, ({ params, ...viewer }) => {
    const { record, run } = findOffer(company, params, viewer);
    record.body.values = { ...record.body.values, ...run.values };
    remove(record, run);
    return { message: 'پیشنهاد هوش مصنوعی در فرم نوشته شد.' };
  });

  call('POST /records/:id/ai/:run/dismiss', {}, ({ params, ...viewer }) => {
    const { record, run } = findOffer(company, params, viewer);
    remove(record, run);
    return { message: 'پیشنهاد کنار گذاشته شد.' };
  });
};

const remove = (record: StoredRecord, run: StoredRun) => {
  record.runs = record.runs?.filter((one) => one !== run);
};

/** Brings the runs to where they are by now. Nothing runs in between: whoever looks at them asks first. */
function settle(record: StoredRecord): void {
  for (const run of record.runs ?? []) {
    if (!run.takes) continue;
    run.since ??= Date.now();
    const took = Date.now() - run.since;
    if (took > STARTS) run.status = 'running';
    if (took < run.takes) continue;
    const { values } = record.body;
    const missing = Object.entries(run.values).filter(([key]) => isEmpty(values[key]));
    record.body.values = { ...values, ...Object.fromEntries(missing) };
    remove(record, run);
  }
}

function toldRun(company: Company, record: StoredRecord, run: StoredRun, viewer: Viewer): AiRun {
  const { id, status, note, values } = run;
  const isOffer = status === 'offered';
  return {
    id,
    status,
    status_fa: STATUS[status],
    note,
    values: isOffer
      ? ownRows(company, typeOfRecord(company, record), values).map(({ key, label, text }) => ({
          key,
          label,
          text,
        }))
      : [],
    can_use: isOffer && mayUse(company, record, viewer),
  };
}

function mayUse(company: Company, record: StoredRecord, viewer: Viewer) {
  const { can } = detailOf(company, record, viewer);
  return !!can.edit || !!can.report;
}

function findOffer(company: Company, { id, run }: { id: string; run: string }, viewer: Viewer) {
  const record = findTyped(company, id, viewer);
  const found = record.runs?.find((one) => String(one.id) === run);
  if (!found) throw new Refusal(409, 'این پیشنهاد پیش‌تر استفاده شده یا کنار گذاشته شده است.');
  if (found.status !== 'offered' || !mayUse(company, record, viewer))
    throw new Refusal(403, 'این پیشنهاد برای شما نیست.');
  return { record, run: found };
}
