import { View } from 'react-native';
import { Chip, Toggle, toggled } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { dueDays } from '../picks';
import { Line } from './Line';
import type { OfferRowsProps } from './OfferRowsProps';
import { fixesText, foundReactions, named, reactionLine, said } from './offerTexts';
import { Requests } from './Requests';

/** What a confirm records, with what else the analysis found and the rep's choices about it. */
export function OfferRows(props: OfferRowsProps) {
  const { o, p, set } = props;
  const { extra, mi } = o;
  const isFresh = (part: string) => o.filled.includes(part);
  const reaction = reactionLine(o);
  const reactionsFound = foundReactions(o);
  return (
    <>
      {[...new Set(o.warnings)].map((warning) => (
        <Banner key={warning} tone="amber" icon="alert-outline">
          {warning}
        </Banner>
      ))}
      {o.other_doctor && o.doctor_mentioned ? (
        <Banner tone="amber" icon="alert-outline">
          {`گزارش به «${o.doctor_mentioned}» اشاره دارد، نه پزشک این ویزیت.`}
        </Banner>
      ) : null}
      <Line title="محصولات" value={named(o.products)} fresh={isFresh('products')}>
        {extra.products.length > 0 && (
          <>
            <T v="small" muted>
              گزارش اینها را هم نام برده؛ برای افزودن بزنید:
            </T>
            <Row wrap>
              {extra.products.map((product) => (
                <Chip
                  key={product}
                  ltr
                  label={`+ ${product}`}
                  on={p.extra.includes(product)}
                  onPress={() => set({ ...p, extra: toggled(p.extra, product) })}
                />
              ))}
            </Row>
          </>
        )}
      </Line>
      {(o.messages.length > 0 || extra.messages.length > 0) && (
        <Line title="پیام‌های ارائه‌شده" value={named(o.messages)} fresh={isFresh('messages')}>
          {extra.messages.length > 0 && (
            <T v="small" muted>
              {`تحلیل این پیام‌ها را هم یافت (با «تغییر» افزوده می‌شود): ${named(extra.messages)}`}
            </T>
          )}
        </Line>
      )}
      <Line title="اعتراض‌ها" value={said(o.objections)} fresh={isFresh('objections')}>
        {extra.objections.length > 0 && <Reading text={said(extra.objections)} />}
      </Line>
      {reaction ? (
        <Line title="واکنش پزشک" value={reaction} fresh={isFresh('reactions')}>
          {reactionsFound ? <Reading text={reactionsFound} /> : null}
        </Line>
      ) : null}
      {mi.length > 0 && (
        <Line
          fresh
          title="اطلاعات بازار (MI)"
          value={said(mi.map(({ topic, detail }) => (topic ? `${topic}: ${detail}` : detail)))}
        />
      )}
      {extra.summary ? (
        <Line title="خلاصه تحلیل" value={extra.summary}>
          <T v="small" muted>
            خلاصه خودتان می‌ماند؛ برای جایگزینی «تغییر» را بزنید.
          </T>
        </Line>
      ) : null}
      {o.followups.length > 0 && (
        <View>
          <Line title="پیگیری‌ها" />
          {o.followups.map((one, at) => (
            <Toggle
              // biome-ignore lint/suspicious/noArrayIndexKey: follow-ups are known by their place
              key={at}
              label={`${one.action} (تا ${fa(dueDays(one))} روز دیگر)`}
              value={!!p.fus[at]}
              onChange={(on) => set({ ...p, fus: p.fus.map((was, of) => (of === at ? on : was)) })}
            />
          ))}
        </View>
      )}
      <Requests {...props} />
      {o.fixes.length > 0 && (
        <Toggle label={fixesText(o)} value={p.fixes} onChange={(fixes) => set({ ...p, fixes })} />
      )}
      {o.missing.length > 0 && (
        <T v="xs" muted>
          {`گزارش اینها را نگفته بود: ${said(o.missing)}`}
        </T>
      )}
    </>
  );
}

/** What the analysis itself makes of something that the rep has written. */
const Reading = ({ text }: { text: string }) => (
  <T v="small" muted>
    {`برداشت تحلیل: ${text}`}
  </T>
);
