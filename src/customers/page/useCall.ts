import { useToast } from '@/core/toast';
import { openAddress } from '@/platform/open';

/** Opens the phone's dialler with a number. */
export function useCall(): (number: string) => void {
  const toast = useToast();
  return (number) =>
    void openAddress(`tel:${number}`).catch(() => toast('برنامه‌ای برای تماس پیدا نشد.', 'amber'));
}
