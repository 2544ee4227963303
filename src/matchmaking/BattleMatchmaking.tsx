import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { BattleView } from './BattleView';
import { FooterView } from './FooterView';
import { TipsView } from './TipsView';

interface Props {
  battleId: number | string;
  isFreeGame: boolean;
}

/** Shows tips, the players who have joined, and the time left. Contests show `ContestMatchmaking` instead. */
export const BattleMatchmaking = ({ battleId, isFreeGame }: Props) => (
  <View style={styles.column}>
    <TipsView />
    <BattleView battleId={battleId} />
    <FooterView battleId={battleId} isFreeGame={isFreeGame} />
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', flex: 1, justifyContent: 'space-evenly', padding: normalize(16), paddingTop: 0 },
});
