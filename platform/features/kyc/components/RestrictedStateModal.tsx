import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { COLORS } from '@/platform/core/identity/COLORS';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { Sheet } from '@/platform/ui/popups/Sheet';

const NONE: string[] = [];

/** Lists the states without cash games. */
export function RestrictedStateModal({ onClose }: { onClose: () => void }) {
  const states = useSelector((state: PlatformState) => state.splashStore.bannedStates?.games ?? NONE);
  return (
    <Sheet
      picture={<Icon name="warning-fill" size={normalize(40)} color={COLORS.bittersweet} />}
      title="Restricted state"
      text="As per the government regulations, players from the below states are not allowed to play cash games or add cash."
      onClose={onClose}
    >
      <View>
        {states.map((state, at) => (
          <TXText key={state} type={fontType.BC_14} style={[styles.state, at > 0 && styles.line]}>
            {state}
          </TXText>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  state: { paddingVertical: normalize(12), textAlign: 'center' },
  line: { borderColor: COLORS.border, borderTopWidth: 1 },
});
