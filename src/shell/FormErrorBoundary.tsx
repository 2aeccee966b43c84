import type { ErrorBoundaryProps } from 'expo-router';
import { openPage } from '@/core/navigation';
import { useRefetchOnFocus } from '@/core/reads';
import { ErrorBoundary, ErrorButton } from './ErrorBoundary';

/**
 * In place of the visit form. The draft that it failed at would open with it at every start: among the drafts it can be
 * left aside for another one, or deleted.
 */
export function FormErrorBoundary(props: ErrorBoundaryProps) {
  // back from the drafts, where that one is gone
  useRefetchOnFocus(() => void props.retry());
  return (
    <ErrorBoundary
      {...props}
      wayOut={
        <ErrorButton filled={false} label="پیش‌نویس‌ها و صف ارسال" onPress={() => openPage('/rep/drafts')} />
      }
    />
  );
}
