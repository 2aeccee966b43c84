import type { StepTestBody } from '@/builder/StepTestResult';
import { en } from '@/core/format';

/** A record stands in for the samples; what is no number of one is left out. */
export function testBody(
  settings: StepTestBody['settings'],
  names: readonly string[],
  samples: Readonly<Record<string, string>>,
  record: string,
): StepTestBody {
  const id = Number(en(record).trim());
  if (id) return { settings, record_id: id };
  return { settings, inputs: Object.fromEntries(names.map((name) => [name, samples[name] ?? ''])) };
}
