import { StyleSheet, View } from 'react-native';
import { Card, CardHeader, Row } from '@/core/layout';
import { Icon, type IconName, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

const STEPS: [icon: IconName, title: string, text: string][] = [
  ['account-search-outline', 'انتخاب مشتری', 'از انتخاب سریع یا با جستجوی نام پزشک، داروخانه یا مرکز.'],
  ['microphone-outline', 'گزارش ویزیت', 'پیام صوتی ضبط کنید، متن بنویسید یا عکس و فایل پیوست کنید.'],
  [
    'creation-outline',
    'بررسی و ثبت',
    'محصولات، پیام‌ها و پیگیری‌ها خودکار پر می‌شوند؛ آنها را بررسی و ویزیت را ثبت کنید.',
  ],
];

/** How a visit is recorded, for who does it for the first time. */
export function FormSteps() {
  const { c } = useTheme();
  return (
    <Card>
      <CardHeader title="ثبت ویزیت در سه قدم" />
      {STEPS.map(([icon, title, text]) => (
        <Row key={title} gap={space.s3}>
          <View style={[styles.icon, { backgroundColor: c.blueSoft }]}>
            <Icon name={icon} color={c.blue} />
          </View>
          <View style={styles.texts}>
            <T bold>{title}</T>
            <T v="small" muted>
              {text}
            </T>
          </View>
        </Row>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  icon: {
    width: 36,
    height: 36,
    borderRadius: radius.sm,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
});
