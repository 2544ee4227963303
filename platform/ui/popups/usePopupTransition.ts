import { use, useEffect, useState } from 'react';
import { DialogPresence } from '@/platform/core/dialogs/DialogPresence';

/**
 * Keeps a popup visible until its closing animation has finished, whether its owner closes it or the dialog host
 * removes its dialog. `isVisible` becomes false `closingMs` after `isOpen`: then the popup renders nothing.
 */
export function usePopupTransition(
  isRequestedOpen: boolean,
  closingMs: number,
): { isOpen: boolean; isVisible: boolean } {
  const { isLeaving, hold } = use(DialogPresence);
  const isOpen = isRequestedOpen && !isLeaving;
  const [isVisible, setIsVisible] = useState(isOpen);
  if (isOpen && !isVisible) setIsVisible(true);

  // Ask the dialog host to keep the dialog mounted while the popup is visible.
  useEffect(() => (isVisible ? hold() : undefined), [isVisible, hold]);
  useEffect(() => {
    if (isOpen) return;
    const timer = setTimeout(() => setIsVisible(false), closingMs);
    return () => clearTimeout(timer);
  }, [isOpen, closingMs]);
  return { isOpen, isVisible };
}
