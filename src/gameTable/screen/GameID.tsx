import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../engine/gameTableVariables';

/** The match's id in the bottom right corner of the table. */
export const GameID = () => (
  <Text fontSize={10} color={COLORS.White5} style={styles.id}>
    Game #{gameTableVariables.BattleId}
  </Text>
);

const styles = StyleSheet.create({
  id: { bottom: normalize(14), marginTop: normalize(4), position: 'absolute', right: normalize(10) },
});
