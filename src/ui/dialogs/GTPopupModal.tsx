import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomSheet, normalize } from '@/platform';
import { DEFAULT_GAME_TABLE_THEME } from '../theme/DEFAULT_GAME_TABLE_THEME';

interface PopupModalProps {
  children: ReactNode;
  /** Called for the back button, a tap beside the sheet, and the cross. */
  onClose: () => void;
  /** Shows the cross above the sheet. */
  closable?: boolean;
  /** Ignores taps beside the sheet. */
  ignoresTap?: boolean;
}

/** A bottom sheet in the colours of the game table (GT). The lobby's contest dialogs use it as well. */
export const GTPopupModal = ({ children, onClose, closable, ignoresTap }: PopupModalProps) => (
  <BottomSheet onDismiss={onClose} closable={closable} ignoresTap={ignoresTap} style={styles.sheet}>
    {children}
  </BottomSheet>
);

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: DEFAULT_GAME_TABLE_THEME.bottomUpModal.bg,
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
  },
});
