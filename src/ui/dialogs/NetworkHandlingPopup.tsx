import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAnnounced } from '@/device/screenReader';
import { normalize, THEME } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { Image } from '../Image';
import { Text } from '../Text';
import { DEFAULT } from '../texts/DEFAULT';
import { COLORS } from '../theme/COLORS';
import { ModalView } from './ModalView';
import { PopupTip } from './PopupTip';

interface Props {
  /** Called for a tap beside the card. Without it, such taps are ignored. */
  onClose?: () => void;
  isVisible?: boolean;
  imageSource?: ImageSource;
  title?: string;
  /** Pass "" to show none. */
  description?: string;
  showTip?: boolean;
  tipText?: string;
  /** Buttons and counters. */
  children?: ReactNode;
}

/** A card for connection problems and cancelled matches. Without texts, it asks whether to leave the game. */
export function NetworkHandlingPopup({
  onClose,
  isVisible = true,
  imageSource = END_GAME_POPUP.logout,
  title = DEFAULT.wantToLeave,
  description = DEFAULT.opponentWillBeWinner,
  showTip = false,
  tipText = 'Your buy-in will be refunded',
  children,
}: Props) {
  const { bottom } = useSafeAreaInsets();
  const texts = isVisible ? [title, description, showTip && tipText] : [];
  useAnnounced(texts.filter(Boolean).join('. '));
  return (
    <ModalView isVisible={isVisible} onBackdropPress={onClose}>
      <View role="alert" style={[styles.card, { paddingBottom: bottom + normalize(20) }]}>
        <Image source={imageSource} width={normalize(70)} height={normalize(70)} />
        <View style={styles.texts}>
          <Text role="heading" fontSize={20} weight="semibold" textAlign="center">
            {title}
          </Text>
          {description !== '' && (
            <Text fontSize={14} color={COLORS.White7} textAlign="center">
              {description}
            </Text>
          )}
        </View>
        {showTip && <PopupTip text={tipText} />}
        {children}
      </View>
    </ModalView>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: THEME.sheet,
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
    gap: normalize(16),
    padding: normalize(20),
  },
  texts: { gap: normalize(4) },
});
