import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { COLORS } from '@/platform/core/identity/COLORS';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { Sheet } from '@/platform/ui/popups/Sheet';

/** A constant, so that the selector returns the same list each time. */
const NO_STATES: string[] = [];

/** Lists the states of India in which playing for money is banned. */
export function RestrictedStateModal({ onClose }: { onClose: () => void }) {
  const states = useSelector((state: PlatformState) => state.splashStore.bannedStates?.games ?? NO_STATES);
  return (
    <Sheet
      picture={<Icon name="warning-fill" size={normalize(40)} color={COLORS.bittersweet} />}
      title="Restricted state"
      text="As per the government regulations, players from the below states are not allowed to play cash games or add cash."
      onClose={onClose}
    >
      <View>
        {states.map((state, index) => (
          <TXText key={state} type={fontType.BC_14} style={[styles.state, index > 0 && styles.separated]}>
            {state}
          </TXText>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  state: { paddingVertical: normalize(12), textAlign: 'center' },
  separated: { borderColor: COLORS.border, borderTopWidth: 1 },
});
