import { createContext, type ReactNode, useCallback, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonKind } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type Current, useQuestions } from './useQuestions';

/** Steps that destroy nothing pass the kind "primary". `until` takes back a question that has answered itself: then it is no. */
export type Confirm = (
  title: string,
  message: string,
  yes?: string,
  kind?: ButtonKind,
  until?: AbortSignal,
) => Promise<boolean>;

interface Question {
  title: string;
  message: string;
  yes: string;
  kind: ButtonKind;
}

const ConfirmContext = createContext<Confirm>(async () => false);

export function ConfirmProvider({ children }: { children: ReactNode }) {
  const { ask, current } = useQuestions<Question, boolean>(false, false);
  const confirm = useCallback<Confirm>(
    (title, message, yes = 'بله', kind = 'danger', until) => ask({ title, message, yes, kind }, until),
    [ask],
  );
  return (
    <ConfirmContext value={confirm}>
      {children}
      {current && <ConfirmSheet key={current.id} {...current} />}
    </ConfirmContext>
  );
}

function ConfirmSheet({ question, open, answer, onGone }: Current<Question, boolean>) {
  return (
    <Sheet
      question
      open={open}
      onClose={() => answer(false)}
      onGone={onGone}
      title={question.title}
      footer={
        <View style={styles.buttons}>
          <Button grow title={question.yes} kind={question.kind} onPress={() => answer(true)} />
          <Button grow title="انصراف" onPress={() => answer(false)} />
        </View>
      }
    >
      <T>{question.message}</T>
    </Sheet>
  );
}

/** Outside the provider the answer is no. */
export const useConfirm = (): Confirm => useContext(ConfirmContext);

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: space.s2 } });
