import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Columns, Row, Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Banner, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { READER_NOTE } from '../parts';
import type { TypeCatalogue } from '../TypeCatalogue';
import { type SentTypeCatalogue, wholeCatalogue } from '../whole';
import { ClassCard } from './ClassCard';
import { NewTypeSheet } from './NewTypeSheet';

/** All types of events and requests that the company has set up. */
export function TypesScreen() {
  const read = useApi<SentTypeCatalogue>('/admin/types');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>{(answer) => <Types page={wholeCatalogue(answer)} />}</QueryView>
    </Screen>
  );
}

function Types({ page }: { page: TypeCatalogue }) {
  const [isMaking, setMaking] = useState(false);
  const rowsOf = (name: string) => page.types.filter((type) => type.class === name);
  return (
    <>
      <Row wrap>
        <T v="small" muted style={styles.intro}>
          هر نوع، فرم و گام‌های خود را دارد. هر تغییر نخست پیش‌نویس می‌شود و با انتشار، نسخه تازه‌ای از آن به کار
          می‌رود؛ رکورد‌های پیشین نسخه‌ای را که با آن پر شده‌اند نگه می‌دارند.
        </T>
        {page.can_edit && (
          <Button kind="primary" icon="plus" title="نوع تازه" onPress={() => setMaking(true)} />
        )}
      </Row>
      {!page.can_edit && <Banner icon="lock-outline">{READER_NOTE}</Banner>}
      <Columns min={340}>
        <ClassCard title="رویداد‌ها" rows={rowsOf('event')} />
        <ClassCard title="درخواست‌ها" rows={rowsOf('request')} />
      </Columns>
      <NewTypeSheet page={page} open={isMaking} onClose={() => setMaking(false)} />
    </>
  );
}

const styles = StyleSheet.create({ intro: { flexGrow: 1, flexShrink: 1, flexBasis: 220 } });
