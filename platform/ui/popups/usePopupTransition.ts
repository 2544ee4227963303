import { use, useEffect, useState } from 'react';
import { DialogPresence } from '@/platform/core/dialogs/DialogPresence';

/**
 * Keeps a popup mounted until its closing animation has finished, whether its owner closes it or the dialog host
 * removes its dialog.
 */
export function usePopupTransition(shouldBeOpen: boolean, closingMs: number): { isOpen: boolean; isDrawn: boolean } {
  const { isLeaving, hold } = use(DialogPresence);
  const isOpen = shouldBeOpen && !isLeaving;
  const [isDrawn, setIsDrawn] = useState(isOpen);
  if (isOpen && !isDrawn) setIsDrawn(true);

  useEffect(() => (isDrawn ? hold() : undefined), [isDrawn, hold]);
  useEffect(() => {
    if (isOpen) return;
    const timer = setTimeout(() => setIsDrawn(false), closingMs);
    return () => clearTimeout(timer);
  }, [isOpen, closingMs]);
  return { isOpen, isDrawn };
}
