import { use, useEffect, useState } from 'react';
import { DialogPresence } from '@/platform/core/dialogs/DialogPresence';

/**
 * Keeps a popup visible until its closing animation has finished. The popup closes when `isRequestedOpen` becomes false,
 * or when it belongs to a dialog that the dialog host removes.
 * - `isOpen` changes at once, and starts the animation.
 * - `isVisible` becomes false `closingMs` later. Then the popup renders nothing.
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
