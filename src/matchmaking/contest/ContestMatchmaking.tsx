import { StyleSheet, View } from 'react-native';
import { ContestFooterView } from './ContestFooterView';
import { StateMap } from './StateMap';

/** The search screen's content for a contest: a map of India that fills with players, and the progress below it. */
export const ContestMatchmaking = () => (
  <View style={styles.page}>
    <StateMap />
    <ContestFooterView />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
