import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomSheet, normalize } from '@/platform';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';

interface Props {
  children: ReactNode;
  onClose: () => void;
  /** Shows the close icon above the sheet. */
  closable?: boolean;
}

/** The frame of the dialogs over the table. */
export const TableSheet = ({ children, onClose, closable }: Props) => (
  <BottomSheet onDismiss={onClose} closable={closable} style={styles.sheet}>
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
