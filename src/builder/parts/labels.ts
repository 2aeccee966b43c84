import type { IconName } from '@/core/text';
import type { ToneName } from '@/core/theme';
import type { FieldKind } from '@/records/definitions';
import type { TypeStatus } from '../TypeCatalogue';

export const STATUS_FA: Record<TypeStatus, { label: string; tone: ToneName }> = {
  draft: { label: 'پیش‌نویس', tone: 'amber' },
  published: { label: 'منتشرشده', tone: 'green' },
  retired: { label: 'بازنشسته', tone: 'neutral' },
};

export const COLOUR_FA: Record<ToneName, string> = {
  neutral: 'خاکستری',
  blue: 'آبی',
  green: 'سبز',
  amber: 'کهربایی',
  red: 'قرمز',
  teal: 'سبزآبی',
  violet: 'بنفش',
};

/** Changes of a type that phones don't know yet. */
export const UNPUBLISHED = 'تغییر منتشرنشده';

export const READER_NOTE = 'انواع و فرم‌ها را واحد برنامه‌ریزی ویرایش می‌کند؛ شما این صفحه را می‌خوانید.';

export const ALL_LINES = 'همه لاین‌ها';

export const KIND_ICON: Record<FieldKind, IconName> = {
  text: 'text-short',
  long_text: 'text-long',
  number: 'numeric',
  money: 'cash',
  date: 'calendar',
  time: 'clock-outline',
  yes_no: 'toggle-switch-outline',
  choice: 'form-select',
  choices: 'format-list-checks',
  product: 'pill',
  products: 'pill-multiple',
  customer: 'account-outline',
  customers: 'account-multiple-outline',
  person: 'account-tie',
  photo: 'camera-outline',
  file: 'paperclip',
  voice: 'microphone-outline',
  note: 'note-text-outline',
};

/** What a type may look like. */
export const TYPE_ICONS: readonly IconName[] = [
  ...(['briefcase-outline', 'account-group-outline', 'presentation', 'forum-outline'] as const),
  ...(['stethoscope', 'beach', 'file-document-edit-outline', 'account-multiple-outline'] as const),
  ...(['calendar-clock', 'calendar-check-outline', 'calendar-remove-outline', 'account-tie'] as const),
  ...(['account-voice', 'account-heart-outline', 'handshake-outline', 'school-outline'] as const),
  ...(['book-open-variant', 'clipboard-text-outline', 'clipboard-check-outline'] as const),
  ...(['file-document-outline', 'email-outline', 'message-text-outline', 'phone-outline'] as const),
  ...(['video-outline', 'map-marker-outline', 'car', 'airplane', 'home-outline'] as const),
  ...(['hospital-building', 'hospital-box-outline', 'pill', 'medical-bag', 'needle'] as const),
  ...(['flask-outline', 'store-outline', 'warehouse', 'truck-outline', 'package-variant-closed'] as const),
  ...(['cash', 'gift-outline', 'bullhorn-outline', 'chart-line', 'lightbulb-outline'] as const),
  ...(['flag-outline', 'coffee-outline', 'laptop'] as const),
];
