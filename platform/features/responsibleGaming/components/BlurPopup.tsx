import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';

interface Props {
  children: ReactNode;
  /** By the close icon and the back key; a tap beside the popup does nothing. */
  onDismiss: () => void;
  closable?: boolean;
}

/** A sheet over a screen that is out of focus. */
export const BlurPopup = ({ children, onDismiss, closable }: Props) => (
  <BottomSheet isBlurring ignoresTap closable={closable} onDismiss={onDismiss} style={styles.sheet}>
    {children}
  </BottomSheet>
);

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: THEME.sheet,
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
  },
});
