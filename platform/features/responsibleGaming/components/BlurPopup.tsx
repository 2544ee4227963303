import type { ReactNode } from 'react';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { sheetLook } from '@/platform/ui/popups/sheetLook';

interface Props {
  children: ReactNode;
  /** By the close icon and the back key; a tap beside the popup does nothing. */
  onDismiss: () => void;
  closable?: boolean;
}

/** A sheet over a screen that is out of focus. */
export const BlurPopup = ({ children, onDismiss, closable }: Props) => (
  <BottomSheet isBlurring ignoresTap closable={closable} onDismiss={onDismiss} style={sheetLook}>
    {children}
  </BottomSheet>
);
