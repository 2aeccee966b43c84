import { StyleSheet } from 'react-native';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import type { ApiRead } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { AiRulesData } from './AiRulesData';
import { changeNote } from './changeNote';
import { countRules, firstTooLong, MOST } from './rulesText';
import { useRules } from './useRules';

export interface RulesFieldProps {
  data: AiRulesData;
  answeredAt: ApiRead<AiRulesData>['answeredAt'];
}

/** The company's rules as text, one a line. */
export function RulesField({ data, answeredAt }: RulesFieldProps) {
  const { c } = useTheme();
  const { text, setText, isChanged, isSaving, save } = useRules(data, answeredAt);
  const count = countRules(text);
  const isTooMany = count > MOST;
  const tooLong = firstTooLong(text);
  return (
    <>
      <Field
        multiline
        aria-label="قواعد تکمیلی شرکت"
        placeholder="هر خط یک قاعده؛ مثلاً: درباره قیمت فقط به فهرست قیمت مصوب ماه ارجاع دهید."
        value={text}
        onChangeText={setText}
        error={isTooMany ? `${fa(count)} قاعده؛ حداکثر ۳۰ قاعده.` : undefined}
        style={styles.field}
      />
      {!isTooMany && (
        <T v="xs" muted color={tooLong ? c.amber : undefined}>
          {tooLong
            ? `قاعده ${fa(tooLong)} بیش از ۳۰۰ نویسه است؛ بقیه آن ذخیره نمی‌شود.`
            : `حداکثر ۳۰ قاعده. در تعارض، قواعد پایه مقدم است.${changeNote(data)}`}
        </T>
      )}
      <Row>
        <Badge label={`${fa(count)} قاعده`} />
        <Button
          kind="primary"
          title="ذخیره قواعد"
          busy={isSaving}
          disabled={!isChanged || isTooMany}
          onPress={save}
        />
      </Row>
    </>
  );
}

const styles = StyleSheet.create({ field: { minHeight: 200 } });
