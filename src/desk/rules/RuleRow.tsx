import { StyleSheet, View } from 'react-native';
import { Button, Segmented, Toggle } from '@/core/controls';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge, Stale } from '@/core/status';
import { Icon, type IconName, T } from '@/core/text';
import { space, type ToneName, useTheme } from '@/core/theme';
import { type AutoRule, inheritedLabel, lockPlace, type RuleSetter, type RuleValue } from './AutoRule';
import { IntControl } from './IntControl';

const SOURCE_TONE: Partial<Record<string, ToneName>> = {
  company: 'blue',
  line: 'teal',
  rep: 'violet',
  new: 'amber',
};

interface RuleRowProps {
  r: AutoRule;
  /** The user may change values at this level. */
  edit: boolean;
  onSave: (value: RuleValue) => Promise<boolean>;
  onLock: (lock: boolean) => void;
  error: string | undefined;
  /** From the tap on; `sending` once the user has agreed. */
  busy: boolean;
  sending?: boolean;
  last: boolean;
}

/** One rule: what holds, where that comes from, and how it is changed. */
export function RuleRow({ r, edit, onSave, onLock, error, busy, sending = false, last }: RuleRowProps) {
  const { c } = useTheme();
  const { label, source, help, note, locked, value_fa, own, can_reset, updated_at, set_by, lock_here } = r;
  const canChange = edit && !!r.editable;
  const inherited = inheritedLabel(r);
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row>
        <T bold style={styles.grow}>
          {label}
        </T>
        {source && <Badge label={source.label} tone={SOURCE_TONE[source.level]} />}
      </Row>
      {!!help && (
        <T v="xs" muted>
          {help}
        </T>
      )}
      {!!note && <Remark icon="clock-alert-outline" color={c.amber} text={note} />}
      {locked && (
        <Remark
          icon="lock-outline"
          color={c.muted}
          text={`قفل ادمین ${[lockPlace(locked), locked.by, locked.at && jdate(locked.at)].filter(Boolean).join(' | ')}؛ مدیران آن را تغییر نمی‌دهند.`}
        />
      )}
      {canChange ? (
        <Control r={r} onSave={onSave} busy={busy} sending={sending} />
      ) : (
        <T v="small">{`مقدار: ${value_fa ?? ''}`}</T>
      )}
      {(set_by ?? []).map((one) => (
        <Setter key={one.owner} of={one} />
      ))}
      {!!own && (
        <Row wrap>
          <T v="xs" muted>
            {`${inherited}: ${r.inherited_fa ?? ''}${updated_at && !set_by ? ` · تغییر ${jdate(updated_at)}` : ''}`}
          </T>
          {canChange && can_reset !== false && (
            <Button
              small
              kind="ghost"
              icon="restore"
              title={`بازگشت به ${inherited}`}
              disabled={busy}
              onPress={() => void onSave(null)}
            />
          )}
        </Row>
      )}
      {edit && !!r.lockable && (!locked || !!lock_here) && (
        <Row>
          <Button
            small
            kind="ghost"
            icon={lock_here ? 'lock-open-variant-outline' : 'lock-outline'}
            title={lock_here ? 'برداشتن قفل' : 'قفل برای مدیران'}
            disabled={busy}
            onPress={() => onLock(!lock_here)}
          />
        </Row>
      )}
      {error && <Remark icon="alert-circle-outline" color={c.red} text={error} />}
    </View>
  );
}

function Remark({ icon, color, text }: { icon: IconName; color: string; text: string }) {
  return (
    <Row style={styles.remark}>
      <Icon name={icon} size={16} color={color} />
      <T v="xs" color={color} style={styles.grow}>
        {text}
      </T>
    </Row>
  );
}

function Setter({ of: { owner_fa, by, value_fa, at, why } }: { of: RuleSetter }) {
  const { c } = useTheme();
  const facts = [`${owner_fa}${by ? ` (${by})` : ''}: ${value_fa}`, at && jdate(at), why];
  return (
    <T v="xs" muted color={why ? c.amber : undefined}>
      {facts.filter(Boolean).join(' | ')}
    </T>
  );
}

type ControlProps = Pick<RuleRowProps, 'r' | 'onSave' | 'busy'> & { sending: boolean };

/** It shows what is stored: a switch turns once the new value has been read. */
function Control({ r, onSave, busy, sending }: ControlProps) {
  if (r.type === 'int') return <IntControl r={r} onSave={onSave} busy={busy} sending={sending} />;
  const value = String(r.value ?? '');
  return (
    <Stale on={busy}>
      {r.type === 'bool' ? (
        <Toggle label={r.value ? 'روشن' : 'خاموش'} value={!!r.value} onChange={(on) => void onSave(on)} />
      ) : (
        <Segmented
          value={value}
          options={(r.options ?? []).map((option) => ({ id: option.value, label: option.label }))}
          onChange={(next) => next !== value && void onSave(next)}
        />
      )}
    </Stale>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s3 },
  remark: { alignItems: 'flex-start' },
  grow: { flex: 1 },
});
