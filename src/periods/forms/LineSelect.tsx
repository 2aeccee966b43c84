import { Select } from '@/core/controls';

interface LineSelectProps {
  /** A line's name, or empty for all lines. */
  value: string;
  lines: readonly string[];
  /** All lines together may be chosen. */
  everyLine: boolean;
  onChange: (line: string) => void;
}

/** For which product line something is opened. */
export function LineSelect({ value, lines, everyLine, onChange }: LineSelectProps) {
  // the line of something old may be on offer no more
  const offered = !value || lines.includes(value) ? lines : [value, ...lines];
  return (
    <Select
      label="لاین"
      value={value || null}
      placeholder={everyLine ? 'همه لاین‌ها' : 'لاین را انتخاب کنید'}
      allowEmpty={everyLine ? 'همه لاین‌ها' : undefined}
      options={offered.map((line) => ({ value: line, label: line }))}
      onChange={(line: string | null) => onChange(line ?? '')}
    />
  );
}
