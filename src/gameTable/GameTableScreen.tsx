import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform';

export default function GameTableScreen() {
  return <View style={styles.page} />;
}

const styles = StyleSheet.create({ page: { backgroundColor: COLORS.BG, flex: 1 } });
