import { StyleSheet, View } from 'react-native';
import { ContestFooterView } from './ContestFooterView';
import { StateMap } from './StateMap';

/** Players from all over the country come to the contest. */
export const ContestMatchmaking = () => (
  <View style={styles.page}>
    <StateMap />
    <ContestFooterView />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
