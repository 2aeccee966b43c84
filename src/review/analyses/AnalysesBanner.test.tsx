import { render, screen } from '@testing-library/react-native';
import type { AnalysesSummary } from '../AnalysisOffer';
import { AnalysesBanner } from './AnalysesBanner';

test.each<[AnalysesSummary, string[]]>([
  [{ ready: 0, pending: 2, failed: 1 }, ['۲ گزارش در حال تحلیل است. تحلیل ۱ گزارش انجام نشد.', 'مشاهده']],
  [{ ready: 1, pending: 0 }, ['تحلیل ۱ ویزیت آماده مرور است.', 'مرور و تأیید']],
  [{ ready: 0, pending: 0, failed: 0 }, []],
])('%j', (summary, texts) => {
  render(<AnalysesBanner a={summary} />);
  expect(screen.queryAllByText(/./).map(({ props }) => props.children)).toEqual(texts);
});
