import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Sheet, type SheetProps } from '@/core/sheets';

interface FilterFrameProps extends Pick<SheetProps, 'open' | 'onClose' | 'title' | 'children'> {
  onApply: () => void;
  /** Takes all filters of the sheet away. */
  onClear: () => void;
  /** Something in it can't be taken yet. */
  disabled?: boolean;
}

/** The sheet around the filters of a list or page. Nothing changes before "apply". */
export const FilterFrame = ({ onApply, onClear, disabled, ...sheet }: FilterFrameProps) => (
  <Sheet
    {...sheet}
    footer={
      <Row>
        <Button grow kind="primary" title="اعمال" disabled={disabled} onPress={onApply} />
        <Button title="پاک کردن" onPress={onClear} />
      </Row>
    }
  />
);
