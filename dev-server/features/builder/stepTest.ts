import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import type { StepTestResult } from '@/builder/StepTestResult';
import { fieldLabel } from '@/records/definitions/fields';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { AI_LIMIT, levelOf, storedType } from './detail';

const settings = z.looseObject({
  prompt: z.string().optional(),
  fills: z.array(z.string()).optional(),
  mode: z.string().optional(),
});

export const stepTestBody = z.union([
  z.strictObject({ settings, record_id: z.number().int() }),
  z.strictObject({ settings, inputs: z.record(z.string(), z.string()) }),
]);

/** Runs an AI step once, as it stands on the page. */
export const stepTest: Feature = ({ call, company }) => {
  let calls = 3;

  call(
    'POST /admin/types/:code/steps/:id/test',
    { body: stepTestBody },
    async ({ params, body, ...viewer }): Promise<StepTestResult> => {
      if (levelOf(viewer) !== 'builder') throw new Refusal(403, 'این گام را فقط سازنده تغییر می‌دهد.');
      const stored = storedType(company, params.code);
      if (!stored) throw new Refusal(404, 'این نوع پیدا نشد.');
      if ('record_id' in body && !company.records.some(({ id }) => id === body.record_id))
        throw new Refusal(422, 'رکوردی با این شماره پیدا نشد.');
      await wait(700);
      calls += 1;
      const { prompt = '', fills = [], mode } = body.settings;
      const used = { calls: 1, tokens: 412, today: calls, limit: AI_LIMIT };
      const nothing = { values: [], problems: [], dropped: [], note: '' };
      if (!prompt.trim())
        return {
          ...nothing,
          ...used,
          outcome: 'failed',
          status_fa: 'انجام نشد',
          problems: ['دستور خالی است.'],
        };
      if (mode === 'flag')
        return { ...nothing, ...used, outcome: 'ok', status_fa: 'انجام شد', note: 'به گزارش نگاه کنید.' };
      const { fields } = (stored.draft ?? stored.type).spec;
      const text = 'inputs' in body ? Object.values(body.inputs).find((one) => one.trim()) : 'از رکورد';
      const found = text ? fills : [];
      return {
        ...nothing,
        ...used,
        outcome: 'ok',
        status_fa: 'انجام شد',
        values: found.map((key) => {
          const field = fields.find((one) => one.key === key);
          return { key, label: field ? fieldLabel(field) : key, text: text ?? '' };
        }),
        dropped: text?.includes('شماره ملی') ? ['f0'] : [],
      };
    },
  );
};
