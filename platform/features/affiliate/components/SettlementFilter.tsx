import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Tabs } from '@/platform/ui/Tabs';
import { SETTLEMENT_FILTERS } from '../tables';

interface Props {
  filters?: { id: number; title: string }[];
  currentFilter: number;
  setCurrentFilter: (id: number) => void;
}

/** Selects the period of the earnings. */
export const SettlementFilter = ({ filters = SETTLEMENT_FILTERS, currentFilter, setCurrentFilter }: Props) => (
  <View style={styles.row}>
    <Tabs
      tabs={filters.map(({ id, title }) => ({ key: String(id), title }))}
      shown={String(currentFilter)}
      onShow={(id) => setCurrentFilter(Number(id))}
    />
  </View>
);

// The tabs have their own screen margins; these cancel them.
const styles = StyleSheet.create({ row: { margin: normalize(-16), marginBottom: normalize(-12) } });
