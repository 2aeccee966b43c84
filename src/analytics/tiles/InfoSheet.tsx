import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { type BiMetricDef, type BiTile, faText, type Good } from '../context';

const GOOD_FA: Record<Good, string> = {
  up: 'هرچه بیشتر، بهتر.',
  down: 'هرچه کمتر، بهتر.',
  none: 'بالا یا پایین بودن آن به‌خودی‌خود خوب یا بد نیست.',
};

interface InfoSheetProps {
  /** Closed without one. */
  tile: BiTile | undefined;
  def: BiMetricDef | undefined;
  onClose: () => void;
  onGone: () => void;
  onRecords: () => void;
  onIssue: () => void;
}

/** What a figure means. */
export function InfoSheet({ tile, def, onClose, onGone, onRecords, onIssue }: InfoSheetProps) {
  const target = def?.target && def.target !== '-' ? def.target : undefined;
  return (
    <Sheet
      open={!!tile}
      onClose={onClose}
      onGone={onGone}
      title={tile?.label ?? ''}
      footer={
        <Row wrap>
          {/* on a narrow phone each takes a line */}
          <View style={styles.grow}>
            <Button kind="primary" icon="table-eye" title="مشاهده رکورد‌ها" onPress={onRecords} />
          </View>
          <View style={styles.grow}>
            <Button icon="alert-outline" title="گزارش مشکل داده" onPress={onIssue} />
          </View>
        </Row>
      }
    >
      {def?.info ? <T>{faText(def.info)}</T> : null}
      {target ? (
        <T>
          <T bold>هدف:</T>
          {` ${faText(target)}`}
        </T>
      ) : (
        <T muted>این شاخص هدف ندارد.</T>
      )}
      {def && <T muted>{GOOD_FA[def.good ?? 'none']}</T>}
      {tile?.target != null && (
        <T v="small" muted>
          روی نوار، خط پررنگ هدف کل بازه است و خط کم‌رنگ «انتظار تا امروز» (هدف × روز‌های کاری گذشته ÷ روز‌های
          کاری بازه). وضعیت در برابر انتظار تا امروز سنجیده می‌شود، نه هدف کل بازه: جلوتر از برنامه از ۱۱۰٪ آن،
          در مسیر از ۱۰۰٪، نیازمند توجه از ۸۰٪ و کمتر از آن عقب.
        </T>
      )}
      {tile?.low_n && (
        <T v="small" muted>
          {`پشت این عدد ${fa(tile.n ?? 0)} مورد است (کمتر از ۵)؛ با احتیاط بخوانید.`}
        </T>
      )}
      {def?.mock && (
        <T v="small" muted>
          داده فروش و نسخه تا اتصال به سامانه پخش نمایشی است؛ در تصمیم‌گیری به آن تکیه نکنید.
        </T>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({ grow: { flexGrow: 1 } });
