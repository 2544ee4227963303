import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { MainButton } from './MainButton';

interface ButtonProps {
  title: string;
  onPress: () => void;
}

/** Two choices side by side. The first one is less prominent. */
export const TwoButtons = ({ first, second }: { first: ButtonProps; second: ButtonProps }) => (
  <View style={styles.pair}>
    <MainButton {...first} isQuiet style={styles.half} />
    <MainButton {...second} style={styles.half} />
  </View>
);

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: normalize(12) },
  half: { alignSelf: 'auto', flex: 1 },
});
