import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { system } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';

/** In a shorter wait, the text would only flicker. */
const TEXT_DELAY_MS = 500;

interface Props {
  text: string;
  /** The wait can take long, so the player may leave. */
  onLeave: () => void;
}

/** Covers add cash while the server is asked whether money was taken, or for the receipt. */
export function PaymentProgress({ text, onLeave }: Props) {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), TEXT_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <PopupWindow ignoresTap onLeave={onLeave}>
      <View aria-label="Payment" aria-busy style={[styles.cover, isSlow && styles.underText]}>
        <ActivityIndicator size="large" color={COLORS.white} />
        {isSlow && (
          <View style={styles.belowSpinner}>
            <TXText type={fontType.BC_14} style={styles.text}>
              {text}
            </TXText>
            {/* iPhones have no back button. */}
            {system === 'ios' && <MainButton isQuiet title={textsOf('addCash')('goBack')} onPress={onLeave} />}
          </View>
        )}
      </View>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: '#00000080', justifyContent: 'center' },
  underText: { backgroundColor: '#000000D9' },
  // Outside the layout, so that the spinner does not move when the text appears.
  belowSpinner: {
    alignItems: 'center',
    gap: normalize(24),
    left: 0,
    marginTop: normalize(32),
    paddingHorizontal: normalize(32),
    position: 'absolute',
    right: 0,
    top: '50%',
  },
  text: { textAlign: 'center' },
});
