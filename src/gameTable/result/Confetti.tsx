import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import type { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { isGoodResult } from './CrownAndRibbon';

/** Falls once, over the top of the page, after a good result. */
export function Confetti({ resultType }: { resultType: BATTLE_RESULT_TYPE | undefined }) {
  if (!isGoodResult(resultType)) return null;
  return (
    <View style={styles.top}>
      <LottieView source={lottieUrl.endGameScreen_confetti} loop={false} speed={0.7} style={styles.fill} />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { height: normalize(200), left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  fill: { height: '100%', width: '100%' },
});
