import { use, useEffect, useState } from 'react';
import { DialogPresence } from '@/platform/core/dialogs/DialogPresence';

/**
 * A popup is drawn from its opening until its closing has been played, whether its owner closes it or the dialog host
 * takes its dialog away.
 */
export function usePopupLife(isWanted: boolean, closingMs: number): { isOpen: boolean; isDrawn: boolean } {
  const { isLeaving, hold } = use(DialogPresence);
  const isOpen = isWanted && !isLeaving;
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
