import { useContext, useEffect, useId } from 'react';
import { ToastBox } from './ToastBox';
import { OutletContext } from './ToastProvider';

interface SheetToastProps {
  open: boolean;
  /** Distance from the bottom of the window. */
  bottom: number;
}

/** A sheet covers the screens and their toast, so the sheet on top draws it instead. */
export function SheetToast({ open, bottom }: SheetToastProps) {
  const id = useId();
  const { shown, hide, top, setSheets } = useContext(OutletContext);

  useEffect(() => {
    if (!open) return;
    setSheets((sheets) => [...sheets, id]);
    return () => setSheets((sheets) => sheets.filter((sheet) => sheet !== id));
  }, [open, id, setSheets]);

  return shown && top === id && <ToastBox {...shown} hide={hide} bottom={bottom} />;
}
