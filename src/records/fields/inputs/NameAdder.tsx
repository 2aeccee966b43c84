import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { NAMED } from '..';

interface NameAdderProps {
  label: string;
  /** Gets the person with an id made of the name. */
  onAdd: (person: { id: string; label: string }) => void;
}

/** Adds somebody who is no customer by name. */
export function NameAdder({ label, onAdd }: NameAdderProps) {
  const [text, setText] = useState('');
  const name = text.trim().replace(/\s+/g, ' ');
  const add = () => {
    if (name) onAdd({ id: `${NAMED}${name}`, label: name });
    setText('');
  };
  return (
    <Row style={styles.row}>
      <View style={styles.field}>
        <Field
          label={label}
          maxLength={120}
          placeholder="نام و نام خانوادگی"
          value={text}
          onChangeText={setText}
          submitBehavior="submit"
          onSubmitEditing={add}
        />
      </View>
      <Button small icon="plus" title="افزودن" disabled={!name} onPress={add} />
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-end' },
  field: { flex: 1 },
});
