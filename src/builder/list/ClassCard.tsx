import { View } from 'react-native';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import type { ListedType } from '../TypeCatalogue';
import { TypeRow } from './TypeRow';

interface ClassCardProps {
  title: string;
  rows: readonly ListedType[];
}

export const ClassCard = ({ title, rows }: ClassCardProps) => (
  <Card>
    <CardHeader title={title} n={rows.length} />
    {rows.length === 0 ? (
      <T v="small" muted>
        نوعی در این دسته نیست.
      </T>
    ) : (
      <View>
        {rows.map((type, at) => (
          <TypeRow key={type.code} t={type} last={at === rows.length - 1} />
        ))}
      </View>
    )}
  </Card>
);
