import { Chip } from '@/core/controls';
import { Row } from '@/core/layout';

interface LinePickProps {
  lines: readonly string[];
  value: string | undefined;
  onChange: (line: string) => void;
}

/** The chosen line; where there is only one, that. */
export const lineOr = (chosen: string | undefined, lines: readonly string[]): string | undefined => {
  if (chosen !== undefined && lines.includes(chosen)) return chosen;
  return lines.length === 1 ? lines[0] : undefined;
};

/** Under which line a product goes. */
export const LinePick = ({ lines, value, onChange }: LinePickProps) => (
  <Row wrap>
    {lines.map((line) => (
      <Chip key={line} ltr label={line} on={line === value} onPress={() => onChange(line)} />
    ))}
  </Row>
);
