import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Card } from '@/core/layout';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { mainReaction, reactionWords } from '@/visits/state';
import { type Judgement, judge, NO_REACTION } from './judge';
import type { ReviewHandle } from './ReviewHandle';
import { Sections } from './Sections';

/** Where the rep checks and corrects what the AI read in the report, or fills the same in by hand. */
export function ReviewCard({ f }: { f: ReviewHandle }) {
  const { s, dispatch } = f;
  const judgement = judge(f);
  const { isAnalysed } = judgement;
  const isOpen = s.reviewOpen;
  const toggle = () => dispatch({ type: 'set', patch: { reviewOpen: !isOpen } });
  return (
    <Card>
      <View style={styles.top}>
        <Press role="button" aria-expanded={isOpen} onPress={toggle} style={styles.head}>
          <Icon name={isOpen ? 'chevron-down' : 'chevron-left'} />
          <View style={styles.texts}>
            <T v="title">بررسی گزارش</T>
            <T v="small" muted>
              {stateText(isAnalysed, isOpen)}
            </T>
          </View>
        </Press>
        {!isOpen && !isAnalysed && (
          <Button small icon="pencil-outline" title="تکمیل دستی" onPress={f.showReview} />
        )}
      </View>
      {isOpen ? (
        <Sections key={String(isAnalysed)} f={f} judgement={judgement} />
      ) : (
        <Gist s={s} judgement={judgement} open={toggle} />
      )}
    </Card>
  );
}

function stateText(isAnalysed: boolean, isOpen: boolean): string {
  if (isAnalysed) return 'با هوش مصنوعی پر شد؛ بررسی و در صورت نیاز اصلاح کنید';
  return isOpen ? 'فیلد‌ها را پر کنید، یا با «تحلیل گزارش» پر می‌شوند' : 'پس از «تحلیل گزارش» پر می‌شود';
}

interface GistProps extends Pick<ReviewHandle, 's'> {
  judgement: Judgement;
  open: () => void;
}

/** The closed review in a line or two. */
function Gist({ s, judgement: { asksReaction, lacksReaction }, open }: GistProps) {
  const { c } = useTheme();
  if (!s.products.length && !lacksReaction) return null;
  const guessed = s.guess === null ? '' : ' (پیش‌فرض از رتبه پزشک؛ اگر درباره آن صحبت نشد، عوض کنید)';
  const reaction = asksReaction && mainReaction(s) ? ` | واکنش: ${reactionWords(s)}` : '';
  return (
    <Press accessible={false} onPress={open} style={styles.gist}>
      {s.products.length > 0 && (
        <T v="small" color={guessed ? c.amber : undefined}>
          {`محصول: ${s.products.join('، ')}${guessed}${reaction}`}
        </T>
      )}
      {lacksReaction && (
        <T v="small" color={c.amber}>
          {NO_REACTION}
        </T>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  head: { flex: 1, flexDirection: 'row', gap: space.s2 },
  texts: { flex: 1, gap: space.s1 },
  gist: { gap: space.s1 },
});
