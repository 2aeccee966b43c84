import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError, api } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useCertain } from '@/core/done';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { useAction, useApi } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { errorText, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { noChanges, parseChanges } from '../spec/TypeChanges';
import type { TypeDetail } from '../TypeDetail';
import { typePath } from '../typePath';
import type { SentTypeDetail } from '../whole';
import { ChangeLines } from './ChangeLines';

interface PublishSheetProps {
  open: boolean;
  code: string;
  /** The number that the new version gets. */
  version: number;
  onClose: () => void;
  /** It is published; or it wasn't, because the type has changed, as the notice says. */
  onDone: (notice?: string) => void;
}

/** Shows what a publication changes, and publishes. */
export function PublishSheet({ open, code, version, onClose, onDone }: PublishSheetProps) {
  const { c } = useTheme();
  const toast = useToast();
  const certain = useCertain<SentTypeDetail>(typePath(code));
  const changes = useApi<{ rev: TypeDetail['rev'] }>(
    open ? typePath(code, 'changes') : null,
    {},
    { onOpen: 'wait' },
  );
  const [error, setError] = useState<string>();
  const title = `انتشار نسخه ${fa(version)}`;

  const publish = useAction(
    (rev: TypeDetail['rev']) =>
      certain({
        change: () => api.post<DoneReply>(typePath(code, 'publish'), { rev }),
        isMade: (now) => now.type.version >= version,
      }),
    {
      onSuccess: ({ message }) => {
        toast(message);
        onDone();
      },
    },
  );

  const send = () => {
    if (!changes.data) return;
    publish.mutate(changes.data.rev, {
      onError: (failure) => {
        const text = errorText(failure);
        toast(text, 'red');
        if (failure instanceof ApiError && failure.status === 409) onDone(text);
        else setError(text);
      },
    });
  };
  const close = () => {
    if (publish.isPending) return;
    setError(undefined);
    onClose();
  };

  return (
    <Sheet
      open={open}
      onClose={close}
      title={title}
      footer={
        <View style={styles.footer}>
          {error && (
            <T v="small" color={c.red}>
              {error}
            </T>
          )}
          <Row>
            <Button
              grow
              kind="primary"
              icon="publish"
              title={title}
              busy={publish.isPending}
              disabled={!changes.data}
              onPress={send}
            />
            <Button grow title="انصراف" disabled={publish.isPending} onPress={close} />
          </Row>
        </View>
      }
    >
      <T v="small" muted>
        {`از انتشار، فرم‌های تازه با نسخه ${fa(version)} پر می‌شوند؛ رکورد‌های پیشین نسخه‌ای را که با آن پر شده‌اند نگه می‌دارند و گوشی‌ها تعریف تازه را در نخستین ارتباط می‌گیرند.`}
      </T>
      <QueryView q={changes}>
        {(answer) => {
          const found = parseChanges(answer);
          return !found || noChanges(found) ? (
            <T v="small">این پیش‌نویس با نسخه‌ای که به کار می‌رود فرقی ندارد.</T>
          ) : (
            <ChangeLines ch={found} />
          );
        }}
      </QueryView>
    </Sheet>
  );
}

const styles = StyleSheet.create({ footer: { gap: space.s2 } });
