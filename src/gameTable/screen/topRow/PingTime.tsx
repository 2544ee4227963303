import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ping } from '@/src/images/tableImages';
import { PING_STRENGTH } from '@/src/network/enumerations';
import { Image } from '@/src/ui/Image';
import { COLORS } from '@/src/ui/theme/COLORS';
import { TOP_ROW_ICON } from './topRowMetrics';

/** The strengths are named after the response time, so LOW is the best. WEAK means that the connection is just back. */
const SIGNAL_STYLES: Readonly<Record<string, { picture?: number; label?: string }>> = {
  [PING_STRENGTH.LOW]: { picture: ping.LOW, label: 'Connection: good' },
  [PING_STRENGTH.WEAK]: { picture: ping.AVERAGE, label: 'Connection: just back' },
  [PING_STRENGTH.HIGH]: { picture: ping.HIGH, label: 'Connection: slow' },
  [PING_STRENGTH.NO_INTERNET]: { picture: ping.RECONN, label: 'Connection: lost' },
  [PING_STRENGTH.NONE]: {},
};

/** The connection indicator at the top of the table. */
export function PingTime() {
  const [strength, setStrength] = useState<string>(PING_STRENGTH.NONE);
  // A layout effect, because `NetworkToast` sends the state in its first ordinary effect, which runs later.
  useLayoutEffect(
    () => uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.PING_STRENGTH, ({ pingStrength }) => setStrength(pingStrength)),
    [],
  );
  const { picture, label } = SIGNAL_STYLES[strength] ?? { picture: ping.RECONN };
  return (
    <View role="img" aria-label={label} style={styles.disc}>
      {picture && <Image source={picture} width={normalize(25)} height={normalize(25)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    backgroundColor: COLORS.Black,
    borderColor: COLORS.White2,
    borderRadius: TOP_ROW_ICON / 2,
    borderWidth: 1,
    height: TOP_ROW_ICON,
    justifyContent: 'center',
    width: TOP_ROW_ICON,
  },
});
