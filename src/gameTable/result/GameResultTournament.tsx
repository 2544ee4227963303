import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

/** Says how the winner of a tournament's table was decided. */
export const GameResultTournament = ({ decidedBy }: { decidedBy: string }) => (
  <LinearGradient colors={[COLORS.purple6, COLORS.purple8]} style={styles.panel}>
    <Text fontSize={12}>Game Result</Text>
    <Text fontSize={12} color={COLORS.White7} textAlign="center">
      {decidedBy}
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
