import { Banner } from '@/core/status';
import { READER_NOTE } from '../parts';
import type { TypeDetail } from '../TypeDetail';

interface EditorNotesProps {
  one: TypeDetail;
  notice: string | undefined;
}

/** What there is to know before one reads or edits a type. */
export function EditorNotes({ one, notice }: EditorNotesProps) {
  const { can_edit, spec, draft, type } = one;
  const more =
    spec && draft ? ' پیش‌نویس منتشرنشده‌ای هم هست؛ آنچه اینجا می‌بینید نسخه‌ای است که اکنون به کار می‌رود.' : '';
  return (
    <>
      {notice && (
        <Banner tone="amber" icon="refresh">
          {`${notice} این نوع همان‌طور که اکنون ذخیره شده است دوباره باز شد؛ تغییر‌های خود را دوباره اعمال کنید.`}
        </Banner>
      )}
      {!can_edit && <Banner icon="lock-outline">{`${READER_NOTE}${more}`}</Banner>}
      {can_edit && type.status === 'retired' && draft && (
        <Banner tone="amber" icon="archive-outline">
          این نوع بازنشسته است؛ برای انتشار پیش‌نویس، نخست آن را برگردانید.
        </Banner>
      )}
    </>
  );
}
