import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { asyncStorageStore } from '@/src/core/asyncStorageStore';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { setContestUpdates } from './contestUpdates';
import { contestUpdatesToggled } from './events';

/** A second tap within this time is ignored as accidental. */
const TAP_GAP_MS = 250;

/** A checkbox in the contest dialogs, with which players agree to receive messages about contests on WhatsApp. */
export function CommsCheckbox() {
  const [isTicked, setTicked] = useState(asyncStorageStore.VevoKestrinUpdatesEnabled);
  const lastTap = useRef(0);
  const toggle = () => {
    const now = Date.now();
    const isTooSoon = now - lastTap.current < TAP_GAP_MS;
    lastTap.current = now;
    if (isTooSoon) return;
    setTicked(!isTicked);
    setContestUpdates(!isTicked);
    contestUpdatesToggled(!isTicked);
  };
  return (
    <TouchableView
      role="checkbox"
      aria-checked={isTicked}
      aria-label="Send me updates on WhatsApp"
      onPress={toggle}
      style={styles.row}
    >
      <Image source={isTicked ? lobbyImages.checkedCheckbox : lobbyImages.uncheckedCheckbox} width={20} height={20} />
      <Text fontSize={12} color={COLORS.White7}>
        Send me updates on
      </Text>
      <Image source={lobbyImages.whatsappLogo} width={20} height={20} />
    </TouchableView>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 48 } });
