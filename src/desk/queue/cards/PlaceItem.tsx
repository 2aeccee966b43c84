import { StyleSheet, View } from 'react-native';
import { TextLink } from '@/core/controls';
import { fa, hm, jdate } from '@/core/format';
import { Badge, Banner } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { DecideBar } from '@/records/decisions';
import { useOpenInMaps } from '@/services/map-apps';
import type { WaitingPlace } from '../ApprovalsQueue';
import { asDrawn } from './asDrawn';
import { Head, ItemCard, PageLink } from './parts';
import { addressTexts, cityText, positionText, removalText } from './placeTexts';

/** A place that a rep proposes for a customer, or a work place that is to be removed. */
export function PlaceItem({ item }: { item: WaitingPlace }) {
  const { c } = useTheme();
  const openInMaps = useOpenInMaps();
  const { id, customer, ctype, cid, place, created_at, remove, target_address, new_kind, center } = item;
  const { lat, lng, visit, checks, note } = item;
  const position = positionText(item);
  const distance = cityText(item);
  const { proposed, present } = addressTexts(item);
  return (
    <ItemCard>
      <Head title={customer?.title} href={`/customer/${ctype}/${cid}`} of={item}>
        {place && <Badge label={place.label} />}
      </Head>
      <T v="small" muted>
        {jdate(created_at)}
      </T>
      {remove && <Removal of={item} />}
      {!new_kind && !remove && !!target_address && <T v="small">{`نشانی ثبت‌شده: ${fa(target_address)}`}</T>}
      {center && <T v="small">{`${new_kind ? 'در' : 'اتصال به'} ${center.title} (از مراکز زلوان)`}</T>}
      {position !== '' && <T v="small">{position}</T>}
      {visit && (
        <PageLink
          label={`از ویزیت #${fa(visit.id)}، موقعیت گرفته‌شده ساعت ${hm(visit.fix_at || visit.checkin)}`}
          href={`/visit/${visit.id}`}
        />
      )}
      {!!checks?.length && (
        <Banner tone="amber" icon="alert-outline">
          <View style={styles.checks}>
            {checks.map(({ text }) => (
              <T key={text} v="small">
                {text}
              </T>
            ))}
            <T v="small">نقطه را روی نقشه با نشانی مقایسه کنید.</T>
          </View>
        </Banner>
      )}
      {distance && (
        <T v="small" muted color={distance.isFar ? c.amber : undefined}>
          {distance.text}
        </T>
      )}
      {proposed !== '' && <T v="small">{`نشانی تازه: ${proposed}`}</T>}
      {!!new_kind && (
        <T v="small" muted>
          با تأیید، این محل به محل‌های کار پزشک افزوده می‌شود و محل‌های قبلی می‌مانند.
        </T>
      )}
      {present !== '' && <T v="small" muted>{`نشانی فعلی: ${present}`}</T>}
      {!!note && <T v="small">{`توضیح مدرپ: ${note}`}</T>}
      {lat != null && lng != null && (
        <TextLink
          label="دیدن مکان تازه روی نقشه ←"
          onPress={() => openInMaps({ lat, lng, label: customer?.title ?? '' })}
        />
      )}
      <DecideBar kind="place" id={id} look={asDrawn('places', item)} />
    </ItemCard>
  );
}

function Removal({ of: { target_address, remove_info } }: { of: WaitingPlace }) {
  return (
    <>
      <T bold>{`درخواست برداشتن این محل کار${target_address ? ` (${fa(target_address)})` : ''}`}</T>
      {remove_info && (
        <T v="small" muted>
          {removalText(remove_info)}
        </T>
      )}
      <T v="small" muted>
        با تأیید، این محل دیگر در ثبت ویزیت و سنجش فاصله نمی‌آید؛ ویزیت‌های گذشته آن می‌مانند.
      </T>
    </>
  );
}

const styles = StyleSheet.create({ checks: { flex: 1 } });
