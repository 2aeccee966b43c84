import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { Screen } from '@/core/layout';
import { useClosePage } from '@/core/navigation';
import { dropRead, markStale, useApi } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { Banner, QueryView } from '@/core/status';
import { TYPE_PATHS, typePath } from '../typePath';
import { type SentTypeCatalogue, type SentTypeDetail, wholeCatalogue, wholeDetail } from '../whole';
import { openDraft } from './draftState';
import { Editor } from './Editor';

/** One record type. After each change on the server its editor begins anew, from answers read for it. */
export function TypeEditScreen() {
  const { code } = useLocalSearchParams<{ code: string }>();
  const [opening, setOpening] = useState<{ count: number; notice?: string }>({ count: 0 });
  return (
    <Opened
      key={`${code} ${opening.count}`}
      code={code}
      notice={opening.notice}
      reload={(notice) => setOpening(({ count }) => ({ count: count + 1, notice }))}
    />
  );
}

interface OpenedProps {
  code: string;
  notice: string | undefined;
  reload: (notice?: string) => void;
}

function Opened({ code, notice, reload }: OpenedProps) {
  /** What follows once nothing here reads the server any more: what it read is old by then, or gone. */
  const [next, setNext] = useState<() => void>();
  const { isOpen } = useOpening();
  const closePage = useClosePage('/admin/types');
  const page = useApi<SentTypeCatalogue>(next ? null : '/admin/types', {}, { onOpen: 'wait' });
  const one = useApi<SentTypeDetail>(next ? null : typePath(code), {}, { onOpen: 'wait' });

  useEffect(() => {
    if (!next) return;
    void markStale(TYPE_PATHS);
    next();
  }, [next]);

  const end = (then: () => void) => {
    if (isOpen()) setNext(() => then);
    // who has left meanwhile sees it in the list
    else void markStale(TYPE_PATHS);
  };
  const gone = () =>
    end(() => {
      dropRead(typePath(code));
      closePage();
    });

  if (!page.data || !one.data)
    return (
      <Screen>
        <QueryView<unknown> q={page.data ? one : page}>{() => null}</QueryView>
      </Screen>
    );
  const catalogue = wholeCatalogue(page.data);
  const detail = wholeDetail(one.data);
  const start = openDraft(detail, catalogue.catalogue);
  if (!start)
    return (
      <Screen title={detail.type.name}>
        <Banner tone="amber" icon="alert-outline">
          تعریفی برای این نوع پیدا نشد.
        </Banner>
      </Screen>
    );
  return (
    <Editor
      page={catalogue}
      one={detail}
      start={start}
      notice={notice}
      isOld={page.isError || one.isError}
      reload={(text) => end(() => reload(text))}
      gone={gone}
    />
  );
}
