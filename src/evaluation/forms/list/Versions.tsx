import { useState } from 'react';
import { View } from 'react-native';
import { fa, jdate } from '@/core/format';
import { ListRow } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { Badge, QueryView } from '@/core/status';
import type { EvalForm, EvalFormVersion } from '@/evaluation/EvalForm';
import { wholeSpec } from '@/evaluation/wholeSpec';
import { formPath } from '../paths';
import { VersionDetail } from './VersionDetail';

interface VersionsProps {
  form: EvalForm;
  open: boolean;
  onClose: () => void;
}

/** All versions of a form, and what changed from one to another. */
export function Versions({ form: { code, title }, open, onClose }: VersionsProps) {
  const read = useApi<{ versions: EvalFormVersion[] }>(open ? `${formPath(code)}/versions` : null);
  const [selected, setSelected] = useState<number>();
  const versions = rows(read.data?.versions).map((one) => ({ ...one, spec: wholeSpec(one.spec) }));
  const version = versions.find((one) => one.version === selected);
  return (
    <Sheet
      open={open}
      onClose={() => {
        setSelected(undefined);
        onClose();
      }}
      title={version ? `${title}، نسخه ${fa(version.version)}` : `نسخه‌های «${title}»`}
    >
      <QueryView q={read}>
        {() =>
          version ? (
            <VersionDetail
              key={version.version}
              version={version}
              versions={versions}
              onBack={() => setSelected(undefined)}
            />
          ) : (
            <View>
              {versions.map((one, at) => (
                <ListRow
                  key={one.id}
                  last={at === versions.length - 1}
                  start={<Badge tone={one.active ? 'blue' : 'neutral'} label={`نسخه ${fa(one.version)}`} />}
                  title={[jdate(one.created_at), one.by_name].filter(Boolean).join(' | ')}
                  meta={[
                    `${fa(one.spec.dims.length)} بعد`,
                    `${fa(one.evaluations)} ارزیابی`,
                    one.active && 'نسخه فعلی',
                  ]
                    .filter(Boolean)
                    .join(' | ')}
                  onPress={() => setSelected(one.version)}
                />
              ))}
            </View>
          )
        }
      </QueryView>
    </Sheet>
  );
}
