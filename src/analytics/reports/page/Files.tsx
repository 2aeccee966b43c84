import { useState } from 'react';
import { path } from '@/core/client';
import { DownloadButton } from '@/core/download';
import { Row } from '@/core/layout';

const FILES = [
  { ext: 'pdf', title: 'PDF', icon: 'file-pdf-box' },
  { ext: 'xlsx', title: 'Excel', icon: 'microsoft-excel' },
] as const;

/** The report to take along. The server makes one file at a time. */
export function Files({ id }: { id: number | string }) {
  const [loading, setLoading] = useState<string>();
  return (
    <Row>
      {FILES.map(({ ext, title, icon }) => (
        <DownloadButton
          key={ext}
          title={title}
          icon={icon}
          path={path('admin', 'ai-reports', `${id}.${ext}`)}
          name={`zelvan-report-${id}.${ext}`}
          disabled={loading !== undefined && loading !== ext}
          onBusy={(busy) => setLoading(busy ? ext : undefined)}
        />
      ))}
    </Row>
  );
}
