/** What nearly every screen is drawn with. Theme, formats, badges, dates and data widgets have their own folders. */
export {
  BarList,
  BulletBar,
  CAT_MAX,
  catColor,
  compact,
  DotPlot,
  Histogram,
  Legend,
  LineChart,
  LineKey,
  niceTicks,
  ROWS_WIDE,
  rowLabelW,
  StackBar100,
  Swatch,
} from '@/core/charts';
export { Button, Chip, Chips, Field, Segmented, Select, Toggle } from '@/core/controls';
export { Bars, Delta, HBars, KeyValue, Kpi, KpiRow, Meter, Table } from '@/core/kpi';
export {
  Card,
  CardHeader,
  Columns,
  Gap,
  ListRow,
  MAX_WIDTH,
  Row,
  Screen,
  SIDE_W,
  TwoColumns,
  tab,
  useDesk,
  useTabOptions,
} from '@/core/layout';
export { ConfirmProvider, useConfirm, useReasonPrompt } from '@/core/prompts';
export { Popover, Sheet, useBackCloses } from '@/core/sheets';
export {
  Badge,
  Banner,
  Busy,
  Elapsed,
  Empty,
  ErrorView,
  errorText,
  Loading,
  QueryView,
  Stale,
} from '@/core/status';
export { Icon, rtlInput, T } from '@/core/text';
export { ToastProvider, useToast } from '@/core/toast';
