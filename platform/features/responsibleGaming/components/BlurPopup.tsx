import type { ReactNode } from 'react';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { darkSheetStyle } from '@/platform/ui/popups/darkSheetStyle';

interface Props {
  children: ReactNode;
  /** Called by the close icon and the back key. A tap outside the popup does nothing. */
  onDismiss: () => void;
  /** Shows the close icon. */
  closable?: boolean;
}

/** The sheet for the forms and notices about the player's own limits. Only browsers blur the screen behind it. */
export const BlurPopup = ({ children, onDismiss, closable }: Props) => (
  <BottomSheet isBlurring ignoresTap closable={closable} onDismiss={onDismiss} style={darkSheetStyle}>
    {children}
  </BottomSheet>
);
