import type { AttItem, ClipItem, MiEntry, VisitFormState } from './types';

type Report = Pick<VisitFormState, 'clips' | 'atts' | 'reportText'>;

const filesOf = ({ clips, atts }: Pick<Report, 'clips' | 'atts'>) => [...clips, ...atts];

const isReady = ({ status, id }: ClipItem | AttItem) => status === 'ready' && id !== undefined;

const idsOf = (files: readonly (ClipItem | AttItem)[]) => [
  ...new Set(files.filter(isReady).map(({ id }) => id as number)),
];

export const hasReport = (s: Report): boolean => filesOf(s).length > 0 || !!s.reportText.trim();

export const isUploading = (s: Report): boolean => filesOf(s).some(({ status }) => status === 'uploading');

/** The files that are on the server, clips first. */
export const uploadIds = (s: Report): number[] => idsOf(filesOf(s));

/** Files that still have to go out with the visit. Without the failed ones a recording would be left out unseen. */
export const waitingItems = (s: Report): (ClipItem | AttItem)[] =>
  filesOf(s).filter(({ status }) => status !== 'ready');

/** Whether there is anything to save. */
export const hasContent = (s: VisitFormState): boolean =>
  s.absent ||
  [s.summary, s.objections, s.reportText].some((text) => text.trim()) ||
  s.messages.length > 0 ||
  s.mi.some(({ detail }) => detail.trim()) ||
  s.fus.some(({ action }) => action.trim()) ||
  waitingItems(s).length > 0 ||
  uploadIds(s).length > 0;

export const isDoctor = ({ customer }: Pick<VisitFormState, 'customer'>): boolean =>
  !!customer?.id.startsWith('doctor:');

/** A topic without a detail, or a detail without a topic. */
export const miIncomplete = ({ topic, detail }: MiEntry): boolean => !topic !== !detail.trim();

/** By upload id. */
export const transcriptsOf = ({ clips }: Pick<Report, 'clips'>): Record<string, string> =>
  Object.fromEntries(
    clips
      .filter(({ id, transcript }) => id !== undefined && transcript.trim())
      .map(({ id, transcript }) => [String(id), transcript.trim()]),
  );

/** Whether the AI reads the file. */
export function analysed(file: Pick<AttItem, 'name' | 'mime'> & { kind?: string }): boolean {
  return file.kind !== 'file' || file.mime === 'application/pdf' || /\.pdf$/i.test(file.name);
}

type Signature = [text: string, files: number[], transcripts: Record<string, string>];

/** What the AI reads, as one text that can be compared. */
export const reportSig = (s: Report): string =>
  JSON.stringify([
    s.reportText.trim(),
    idsOf(filesOf(s).filter(analysed)),
    transcriptsOf(s),
  ] satisfies Signature);

export const readSig = (signature: string): Signature => JSON.parse(signature);

const contentOf = (signature: string) => JSON.stringify(readSig(signature).slice(0, 2));

/** The report holds something that the last analysis hasn't read: the server reads it after saving. */
export function needsAnalysis(s: VisitFormState): boolean {
  const now = reportSig(s);
  const [text, files] = readSig(now);
  if (s.absent || (!text && !files.length)) return false;
  return s.analysedSig === null || contentOf(now) !== contentOf(s.analysedSig);
}

/** Since the last analysis the rep has only corrected what was heard. */
export const transcriptsChanged = (s: VisitFormState): boolean =>
  !s.absent && s.analysedSig !== null && !needsAnalysis(s) && reportSig(s) !== s.analysedSig;
