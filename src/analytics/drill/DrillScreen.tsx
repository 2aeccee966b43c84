import { Screen } from '@/core/layout';
import { rows, type Sent, useApi, withFigures } from '@/core/reads';
import { QueryView } from '@/core/status';
import { faText, readableContext, useBiParams, withFaTexts } from '../context';
import type { BiDrillAnswer } from './BiDrillAnswer';
import { DrillHead } from './DrillHead';
import { drillQuery } from './drillQuery';
import { Records } from './Records';
import { Summary } from './Summary';

type SentBiDrillAnswer = Sent<BiDrillAnswer, 'columns' | 'rows'>;

const wholeDrill = (answer: SentBiDrillAnswer): BiDrillAnswer => ({
  ...withFigures(withFaTexts(answer, ['title']), ['total', 'shown']),
  context: answer.context && readableContext(answer.context),
  columns: rows(answer.columns)
    .filter(({ key }) => key)
    .map((column) => withFaTexts(column, ['label'])),
  rows: rows(answer.rows).map((row) => ({ ...row, cells: row.cells ?? {} })),
});

/** The records behind one number of the dashboard. */
export function DrillScreen() {
  const p = useBiParams();
  const query = drillQuery(p);
  const read = useApi<BiDrillAnswer>('/bi/drill', query);
  return (
    <Screen
      title={faText(read.data?.title) || 'جزئیات عدد'}
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
    >
      <QueryView q={read} loading="دریافت رکورد‌ها">
        {(sent) => {
          const answer = wholeDrill(sent);
          return (
            <>
              <DrillHead p={p} answer={answer} />
              <Summary answer={answer} query={query} />
              <Records answer={answer} />
            </>
          );
        }}
      </QueryView>
    </Screen>
  );
}
