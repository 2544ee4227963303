import { StyleSheet } from 'react-native';
import { BottomSheet, normalize } from '@/platform';
import { DEFAULT_LOBBY_THEME } from '../theme/DEFAULT_LOBBY_THEME';
import type { PopupModalProps } from './GTPopupModal';

interface Props extends PopupModalProps {
  /** Comes up from the bottom edge; else it fades in. */
  slides?: boolean;
}

/** A sheet in the colours of the lobby. */
export const ModalContainer = ({ children, onClose, closable, ignoresTap, slides }: Props) => (
  <BottomSheet
    onDismiss={onClose}
    closable={closable}
    ignoresTap={ignoresTap}
    animationIn={slides ? 'slideInUp' : 'fadeIn'}
    animationOut={slides ? 'slideOutDown' : 'fadeOut'}
    style={styles.sheet}
  >
    {children}
  </BottomSheet>
);

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderTopLeftRadius: normalize(18),
    borderTopRightRadius: normalize(18),
  },
});
