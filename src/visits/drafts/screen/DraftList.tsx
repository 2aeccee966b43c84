import { View } from 'react-native';
import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { useDrafts } from '../useDrafts';
import { DraftRow } from './DraftRow';

interface DraftListProps {
  open: (id: string) => void;
  /** The visit that is on the form. */
  except?: string;
}

/** The visits that are on this phone alone. */
export function DraftList({ open, except }: DraftListProps) {
  const entries = useDrafts().filter(({ id }) => id !== except);
  const waiting = entries.filter(({ state }) => state === 'queued' || state === 'sending').length;
  if (!entries.length) return null;
  return (
    <Card>
      <CardHeader title="پیش‌نویس‌ها و صف ارسال" n={entries.length} />
      {waiting > 0 && (
        <T v="small" muted>
          {`${fa(waiting)} ویزیت با برگشتن اینترنت، به ترتیب ثبت، فرستاده می‌شود.`}
        </T>
      )}
      <View>
        {entries.map((entry, at) => (
          <DraftRow
            key={entry.id}
            entry={entry}
            open={() => open(entry.id)}
            last={at === entries.length - 1}
          />
        ))}
      </View>
    </Card>
  );
}
