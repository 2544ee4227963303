import { StyleSheet, View } from 'react-native';
import { ContestFooterView } from './ContestFooterView';
import { StateMap } from './StateMap';

/** Shows how players from all over the country join the contest. */
export const ContestMatchmaking = () => (
  <View style={styles.page}>
    <StateMap />
    <ContestFooterView />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
