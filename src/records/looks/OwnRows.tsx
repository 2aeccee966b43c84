import { T } from '@/core/text';

/** One of a record's own fields, written out by the server. */
export interface OwnFieldRow {
  key: string;
  label: string;
  text: string;
  /** As stored. */
  value?: unknown;
  /** Shown on cards and in lists. */
  in_card?: boolean | null;
  kind?: string | null;
  /** The clips of a voice field. */
  files?: readonly OwnClip[] | null;
}

export interface OwnClip {
  id: number;
  url: string;
  /** Empty when no speech was heard, missing until it is ready. */
  transcript?: string | null;
}

/** What the fields say, to compare: addresses of files and their transcripts change by themselves. */
export const ownTexts = (own: readonly OwnFieldRow[] | null | undefined) =>
  (own ?? []).map(({ key, text, files }) => [key, text, files?.map(({ id }) => id)]);

export interface OwnRowsProps {
  own: readonly OwnFieldRow[] | null | undefined;
  /** Also those that cards leave out. */
  all?: boolean;
}

/** Some of a record's own fields, a line each. */
export function OwnRows({ own, all }: OwnRowsProps) {
  const rows = (own ?? []).filter(({ in_card }) => all || in_card === true);
  return rows.map(({ key, label, text }) => (
    <T key={key} v="xs" muted numberOfLines={2}>
      {`${label}: ${text || '—'}`}
    </T>
  ));
}
