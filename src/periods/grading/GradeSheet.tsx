import { View } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Sheet } from '@/core/sheets';
import { Banner, Empty, FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { GradeItem } from '@/customers/CustomerLine';
import { gradeInText } from '@/periods/model';
import { Choice } from './Choice';
import type { GradingRow } from './GradingRow';
import { NO_ROUND } from './noRound';
import { ProductRow } from './ProductRow';
import {
  type Grading,
  isDoctorKol,
  itemsOf,
  pickOf,
  startOf,
  type Taps,
  tapDoctorKol,
  tapGrade,
  tapKol,
} from './picks';
import { productsOf } from './scale';

interface GradeSheetProps {
  open: boolean;
  target: GradingRow;
  grading: Grading;
  taps: Taps;
  onTap: (change: (taps: Taps) => Taps) => void;
  /** A save is on its way. */
  busy: boolean;
  /** Why the last one failed. */
  error?: string;
  onClose: () => void;
  onSave: (items: GradeItem[]) => void;
}

/** A rep grades one doctor, product by product. */
export function GradeSheet({ target, grading, taps, onTap, busy, error, onSave, ...sheet }: GradeSheetProps) {
  const { scale, perDoctor, inRound } = grading;
  const products = productsOf(target, grading.products);
  const items = itemsOf(target, taps, grading);
  const grade = target.grade === undefined ? target.rank : target.grade;
  const about = [target.specialty, grade && `گرید ${gradeInText(grade)}`].filter(Boolean).join(' · ');
  const asked = pendingText(target);
  return (
    <Sheet
      {...sheet}
      title={target.title}
      footer={
        <View style={{ gap: space.s2 }}>
          {!items.length && (
            <T v="small" muted center>
              {inRound ? 'برای دست‌کم یک محصول گرید یا KOL را مشخص کنید.' : 'هنوز چیزی تغییر نکرده است.'}
            </T>
          )}
          <Button
            kind="primary"
            icon="check"
            title="ثبت"
            busy={busy}
            disabled={!items.length}
            onPress={() => onSave(items)}
          />
        </View>
      }
    >
      {!!about && (
        <T v="small" muted>
          {about}
        </T>
      )}
      {!inRound && (
        <Banner tone="amber" icon="information-outline">
          {NO_ROUND}
        </Banner>
      )}
      {asked && (
        <Banner icon="timer-sand">
          {`درخواست تغییر شما منتظر تأیید مدیر است: ${asked}. گزینه‌ها از همین درخواست شروع می‌شوند و ثبت دوباره جای آن را می‌گیرد.`}
        </Banner>
      )}
      <FailureBanner text={error} />
      <Stale on={busy} gap={space.s3}>
        {perDoctor && (
          <Row style={{ justifyContent: 'space-between' }}>
            <T bold>صاحب‌نظر (KOL)</T>
            <Choice
              star
              label="KOL"
              tone="violet"
              on={isDoctorKol(target, taps)}
              onPress={() => onTap((now) => tapDoctorKol(now, target))}
            />
          </Row>
        )}
        {products.length > 0 ? (
          <View>
            {products.map((product, at) => (
              <ProductRow
                key={product}
                product={product}
                pick={pickOf(target, product, taps, grading)}
                was={startOf(target, product, grading)}
                scale={scale}
                perDoctor={perDoctor}
                day={target.grades?.[product]?.day}
                last={at === products.length - 1}
                onGrade={(picked) => onTap((now) => tapGrade(now, target, product, picked, grading))}
                onKol={() => onTap((now) => tapKol(now, target, product, grading))}
              />
            ))}
          </View>
        ) : (
          <Empty text="محصولی برای گریدینگ تعریف نشده است." />
        )}
      </Stale>
      <T v="small" muted>
        {perDoctor
          ? 'KOL یک پاسخ برای پزشک است: پزشکی که در حوزه محصولات لاین شما صاحب‌نظر است.'
          : 'KOL برای هر محصول جداگانه است: پزشکی که در حوزه آن محصول صاحب‌نظر است.'}
      </T>
    </Sheet>
  );
}

const pendingText = ({ pending }: GradingRow) =>
  Object.entries(pending ?? {})
    .map(([product, { grade, kol }]) =>
      [product, grade && gradeInText(grade), kol && 'KOL'].filter(Boolean).join(' '),
    )
    .join('، ');
