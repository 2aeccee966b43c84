import { StyleSheet, View } from 'react-native';
import { fa, when } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { noChanges, parseChanges } from '../spec/TypeChanges';
import type { TypeCatalogue } from '../TypeCatalogue';
import type { TypeDetail, TypeVersion } from '../TypeDetail';
import { ChangeLines } from './ChangeLines';
import { eventText } from './eventText';

interface HistorySectionProps {
  one: TypeDetail;
  page: TypeCatalogue;
}

/** The versions of a type, and who did what to it. */
export function HistorySection({ one, page }: HistorySectionProps) {
  const { c } = useTheme();
  const line = (at: number) => [styles.block, at > 0 && { borderTopWidth: 1, borderColor: c.line2 }];
  return (
    <>
      <Card>
        <CardHeader title="نسخه‌ها" />
        {one.versions.length === 0 ? (
          <T v="small" muted>
            این نوع هنوز منتشر نشده است.
          </T>
        ) : (
          <View>
            {one.versions.map((version, at) => (
              <View key={version.version} style={line(at)}>
                <Version of={version} isUsed={version.version === one.type.version} />
              </View>
            ))}
          </View>
        )}
      </Card>
      <Card>
        <CardHeader title="رویداد‌ها" />
        <View>
          {one.history.map((event, at) => (
            <View key={event.id} style={line(at)}>
              <T v="small">{eventText(event, page)}</T>
              <Whose of={event} />
            </View>
          ))}
        </View>
      </Card>
    </>
  );
}

function Version({ of: { version, changes, by, at }, isUsed }: { of: TypeVersion; isUsed: boolean }) {
  const { c } = useTheme();
  const found = parseChanges(changes);
  return (
    <>
      <T bold>
        {`نسخه ${fa(version)}`}
        {isUsed && (
          <T v="small" color={c.green}>
            {'  به کار می‌رود'}
          </T>
        )}
      </T>
      <Whose of={{ by, at }} />
      {found && !noChanges(found) ? (
        <ChangeLines ch={found} />
      ) : (
        <T v="small" muted>
          {version === 1 ? 'نخستین نسخه.' : 'شرح تغییری ثبت نشده است.'}
        </T>
      )}
    </>
  );
}

const Whose = ({ of: { by, at } }: { of: { by: string; at: string } }) => (
  <T v="xs" muted>
    {`${by === 'system' ? 'خود برنامه' : by} · ${when(at)}`}
  </T>
);

const styles = StyleSheet.create({ block: { gap: space.s1, paddingVertical: space.s2 } });
