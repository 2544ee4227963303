import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { useShallowSelector } from '@/src/core/store';
import { LottieView } from '@/src/ui/LottieView';
import { Text } from '@/src/ui/Text';
import { onlineText } from './onlineText';

/** The number of players online, with a blinking light, in the lobby's header. */
export function OnlinePlayerCount() {
  const onlinePlayerCount = useShallowSelector((state) => state.cashGame.onlinePlayerCount);
  return (
    <View style={styles.row}>
      {/* Appears with the first response, so that the app's start doesn't wait for the code that plays animations. */}
      <View style={styles.light}>
        {onlinePlayerCount > 0 && (
          <LottieView source={lottieUrl.liveCount} loop isDecorative style={StyleSheet.absoluteFill} />
        )}
      </View>
      <Text fontSize={10} weight="medium">
        {onlineText(onlinePlayerCount)}
      </Text>
    </View>
  );
}

const LIGHT = normalize(20);
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', height: normalize(14) },
  light: { height: LIGHT, marginLeft: normalize(-6), marginRight: normalize(2), width: LIGHT },
});
