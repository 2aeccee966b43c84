import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { TypeCatalogue } from '../TypeCatalogue';
import { TemplateTile } from './TemplateTile';
import { useNewType } from './useNewType';

interface NewTypeSheetProps {
  page: TypeCatalogue;
  open: boolean;
  onClose: () => void;
}

export function NewTypeSheet(props: NewTypeSheetProps) {
  const { count } = useOpening(props.open);
  return <NewType key={count} {...props} />;
}

/** A type is always made from another one. */
function NewType({ page, open, onClose }: NewTypeSheetProps) {
  const { c } = useTheme();
  const toast = useToast();
  const opening = useOpening(open);
  const ready = page.templates.filter((template) => template.ready);
  const others = page.templates.filter((template) => !template.ready);
  const [chosen, setChosen] = useState<string>();
  const [name, setName] = useState('');
  const [error, setError] = useState<string>();
  const template = chosen ?? (ready.length === 1 ? ready[0]?.code : undefined);

  const make = useNewType((message, code) => {
    toast(message);
    // who has closed the sheet meanwhile does something else by now
    if (!opening.isOpen()) return;
    onClose();
    if (code) openPage({ pathname: '/admin/type/[code]', params: { code } });
  });

  const send = () => {
    if (!template) return;
    make.mutate(
      { template, name: name.trim() },
      {
        onError: (failure) => {
          setError(errorText(failure));
          toast(errorText(failure), 'red');
        },
      },
    );
  };

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="نوع تازه"
      footer={
        <Row>
          <Button
            grow
            kind="primary"
            title="ساختن پیش‌نویس"
            busy={make.isPending}
            disabled={!template || !name.trim()}
            onPress={send}
          />
          <Button title="انصراف" onPress={onClose} />
        </Row>
      }
    >
      <T v="small" muted>
        نوع تازه از روی یکی از اینها ساخته می‌شود: فرم و گام‌های آن را با خود می‌آورد، و کاری را که خانواده‌اش
        انجام می‌دهد (تقویم، تأیید، شمارش). پس از ساختن، پیش‌نویس آن باز می‌شود؛ تا منتشر نشود برای ثبت پیشنهاد
        نمی‌شود.
      </T>
      <View role="radiogroup" style={styles.tiles}>
        {ready.map((one) => (
          <TemplateTile
            key={one.code}
            t={one}
            on={one.code === template}
            onPress={() => setChosen(one.code)}
          />
        ))}
      </View>
      {others.length > 0 && (
        <T v="xs" muted>
          {`${others.map((one) => `«${one.name}»`).join('، ')} هنوز الگو نمی‌شود: فرم آن را فعلاً خود برنامه می‌سازد.`}
        </T>
      )}
      <Field
        label="نام نوع تازه"
        placeholder="نامی که فرم‌ها و فهرست‌ها نشان می‌دهند"
        maxLength={page.limits.name}
        editable={!make.isPending}
        value={name}
        error={error}
        onChangeText={(text) => {
          setName(text);
          setError(undefined);
        }}
      />
      {ready.length === 0 && (
        <T v="small" color={c.amber}>
          الگوی آماده‌ای برای نوع تازه نیست.
        </T>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 },
});
