import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, useWidth } from '@/core/layout';
import { Empty } from '@/core/status';
import type { BiDrillAnswer } from './BiDrillAnswer';
import { RecordHead, RecordRow } from './RecordRow';
import { matches } from './records';

const STEP = 50;

/** More rows than this can be searched. */
const FEW = 12;

const TABLE = 640;

/** The records, to look through. */
export function Records({ answer: { rows, columns } }: { answer: BiDrillAnswer }) {
  const [width, onLayout] = useWidth();
  const [search, setSearch] = useState('');
  const [count, setCount] = useState(STEP);
  const hasSearch = rows.length > FEW;
  const typed = hasSearch ? search.trim() : '';
  const found = typed ? rows.filter((row) => matches(row, typed)) : rows;
  const left = found.length - count;
  const wide = width >= TABLE;
  return (
    <Card>
      {hasSearch && (
        <Field
          placeholder="جستجو در همین رکورد‌ها"
          value={search}
          onChangeText={(text) => {
            setSearch(text);
            setCount(STEP);
          }}
        />
      )}
      <View onLayout={onLayout}>
        {width > 0 && wide && <RecordHead columns={columns} />}
        {width > 0 &&
          found.slice(0, count).map((row, at) => (
            <RecordRow
              // biome-ignore lint/suspicious/noArrayIndexKey: records have no name of their own
              key={at}
              row={row}
              columns={columns}
              wide={wide}
              last={at === Math.min(count, found.length) - 1}
            />
          ))}
        {found.length === 0 && (
          <Empty text={typed ? 'رکوردی با این عبارت نیست.' : 'رکوردی پشت این عدد نیست.'} />
        )}
      </View>
      {left > 0 && (
        <View style={styles.more}>
          <Button
            small
            kind="ghost"
            title={`نمایش ${fa(Math.min(STEP, left))} مورد دیگر (از ${fa(left)})`}
            onPress={() => setCount(count + STEP)}
          />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ more: { alignSelf: 'center' } });
