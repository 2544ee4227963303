/*
 * Renders a button that swaps its text for a spinner while isBusy is set. The text also serves as
 * the accessible label, so the button keeps its name for screen readers during that time.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';

const { withdraw_bg, withdraw_text } = DEFAULT_LOBBY_THEME.lobby.tournament.bttle_detail;

interface WhiteButtonProps {
  text: string;
  /**
   * Changes the look and aria-busy, but onPress stays attached, so the caller decides what a press
   * during the work does.
   */
  isBusy?: boolean;
  onPress: () => void;
}

/** The less prominent button of the tournaments' pages, such as "Unregister" or "Retry". */
export const WhiteButton = ({ text, isBusy = false, onPress }: WhiteButtonProps) => (
  <TouchableView aria-label={text} aria-busy={isBusy} hitSlop={TOUCH_MARGIN} onPress={onPress} style={styles.button}>
    {isBusy ? (
      <ActivityIndicator size={normalize(16)} color={COLORS.Night100} />
    ) : (
      <Text fontSize={14} weight="semibold" color={withdraw_text}>
        {text}
      </Text>
    )}
  </TouchableView>
);

/** Makes the touch area about 48 high. */
const TOUCH_MARGIN = { bottom: 4, top: 4 };

/**
 * The minimum width keeps a button with a short text from shrinking when the spinner replaces it.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: withdraw_bg,
    borderRadius: normalize(10),
    justifyContent: 'center',
    minHeight: normalize(40),
    minWidth: normalize(113),
    paddingHorizontal: normalize(12),
  },
});
