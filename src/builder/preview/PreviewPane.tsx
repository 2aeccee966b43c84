import { useDeferredValue } from 'react';
import { PartBoundary } from '@/core/navigation';
import { familyOf } from '@/records/definitions';
import { FormPreview, type PreviewProps } from './FormPreview';
import { VisitPreview } from './VisitPreview';

/** The form that phones will open, as the draft stands. It may lag behind the typing, and takes nothing with it. */
export function PreviewPane({ spec, of }: PreviewProps) {
  const shown = useDeferredValue(spec);
  return (
    <PartBoundary>
      {familyOf(of.base) === 'visit' ? <VisitPreview spec={shown} /> : <FormPreview spec={shown} of={of} />}
    </PartBoundary>
  );
}
