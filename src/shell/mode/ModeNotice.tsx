import { useEffect, useRef } from 'react';
import { useToast } from '@/core/toast';
import { useAuth } from '@/services/session';

/** Tells a manager once why he is suddenly no longer working as a rep. */
export function ModeNotice() {
  const { fellBack } = useAuth();
  const toast = useToast();
  const seen = useRef(0);
  useEffect(() => {
    if (fellBack === seen.current) return;
    seen.current = fellBack;
    toast('حالت مدرپ برای این حساب خاموش شده است؛ به پنل مدیر برگشتید.', 'amber');
  }, [fellBack, toast]);
  return null;
}
