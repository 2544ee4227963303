import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

/** Says on the result page how the winner of a tournament match was decided, such as by points. */
export const GameResultTournament = ({ decisionText }: { decisionText: string }) => (
  <LinearGradient colors={[COLORS.purple6, COLORS.purple8]} style={styles.panel}>
    <Text fontSize={12}>Game Result</Text>
    <Text fontSize={12} color={COLORS.White7} textAlign="center">
      {decisionText}
    </Text>
  </LinearGradient>
);

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    borderColor: COLORS.White2,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(4),
    padding: normalize(12),
  },
});
