import { View } from 'react-native';
import { Field } from '@/core/controls';
import { reactionWords } from '@/visits/state';
import { MessageChips } from '../messages/MessageChips';
import { AiAlt } from './AiAlt';
import { FollowupRows } from './FollowupRows';
import { type Judgement, NO_REACTION } from './judge';
import { Medical } from './Medical';
import { MiRows } from './MiRows';
import { ObjectionRows } from './ObjectionRows';
import { Part } from './Part';
import { ProductChips } from './ProductChips';
import { Proposals } from './Proposals';
import { ReactionChoices } from './ReactionChoices';
import type { ReviewHandle } from './ReviewHandle';
import { followupsLine, messagesLine, miLine, objectionsLine, productsLine } from './summaries';

interface SectionsProps {
  f: ReviewHandle;
  judgement: Judgement;
}

/**
 * Each section is given only what it shows: whatever else is typed into the form leaves it as it is drawn. Before an
 * analysis all are open, after it those that need the rep.
 */
export function Sections({ f: { s, data, dispatch }, judgement }: SectionsProps) {
  const { isAnalysed, asksReaction, lacksReaction, lacksProducts, lacksMi, isUnsure } = judgement;
  const { products, messages, msgIds, msgKeys, aiMessages, objections, objCats, objProds, aiAlt } = s;
  const opens = (needsRep: boolean) => !isAnalysed || needsRep;
  return (
    <>
      <Medical questions={s.medical} isRequested={s.requestMedical} dispatch={dispatch} />
      <Proposals
        proposals={s.proposals}
        eventReqs={s.eventReqs}
        requestRank={s.requestRank}
        eventTypes={s.analysis.result?.group_types}
        dispatch={dispatch}
      />
      <View>
        <Part
          title="محصولات معرفی‌شده"
          opens={opens(s.guess !== null || lacksProducts)}
          value={productsLine(products)}
          warning={productWarning(s.guess, lacksProducts)}
        >
          <ProductChips data={data} chosen={products} dispatch={dispatch} />
        </Part>
        <Part title="پیام‌های ارائه‌شده" opens={opens(isUnsure)} value={messagesLine(s)}>
          <MessageChips
            s={{ products, messages, msgIds, msgKeys, aiMessages }}
            data={data}
            dispatch={dispatch}
          />
        </Part>
        <Part title="اعتراض‌ها" opens={opens(!!aiAlt.objections)} value={objectionsLine(objections)}>
          <ObjectionRows s={{ objections, objCats, objProds }} products={products} dispatch={dispatch} />
          <AiAlt field="objections" text={aiAlt.objections} dispatch={dispatch} />
        </Part>
        {asksReaction && (
          <Part
            title="واکنش پزشک"
            opens={opens(lacksReaction || !!aiAlt.reaction)}
            value={reactionWords(s) || 'مشخص نشده'}
            warning={lacksReaction ? NO_REACTION : null}
          >
            <ReactionChoices
              products={products}
              reaction={s.reaction}
              reactions={s.reactions}
              alternative={aiAlt.reaction}
              isMissing={lacksReaction}
              data={data}
              dispatch={dispatch}
            />
          </Part>
        )}
        <Part
          title="اطلاعات بازار (MI)"
          opens={opens(lacksMi)}
          value={miLine(s.mi)}
          warning={lacksMi ? 'موضوع و شرح هر مورد را کامل کنید.' : null}
        >
          <MiRows rows={s.mi} mainProduct={products[0]} data={data} dispatch={dispatch} />
        </Part>
        <Part title="پیگیری‌ها" opens={opens(false)} value={followupsLine(s.fus)}>
          <FollowupRows rows={s.fus} dispatch={dispatch} />
        </Part>
        <Part title="خلاصه" opens={opens(!!aiAlt.summary)} value={s.summary}>
          <Field
            multiline
            maxLength={2000}
            aria-label="خلاصه"
            value={s.summary}
            onChangeText={(summary) => dispatch({ type: 'set', patch: { summary } })}
          />
          <AiAlt field="summary" text={aiAlt.summary} dispatch={dispatch} />
        </Part>
      </View>
    </>
  );
}

function productWarning(guess: string | null, lacksProducts: boolean): string | null {
  if (guess !== null) return 'پیش‌فرض از رتبه پزشک؛ اگر درباره آن صحبت نشد، عوض کنید.';
  return lacksProducts ? 'گزارش نام محصولی را نبرده است؛ اگر درباره محصولی صحبت شد، انتخاب کنید.' : null;
}
