import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Tabs } from '@/platform/ui/Tabs';
import { SETTLEMENT_FILTERS } from '../tables';

interface Props {
  filters?: { id: number; title: string }[];
  currentFilter: number;
  setCurrentFilter: (id: number) => void;
}

/** Tabs that select the period for which an affiliate's earnings are shown. */
export const SettlementFilter = ({ filters = SETTLEMENT_FILTERS, currentFilter, setCurrentFilter }: Props) => (
  <View style={styles.row}>
    <Tabs
      tabs={filters.map(({ id, title }) => ({ key: String(id), title }))}
      shown={String(currentFilter)}
      onShow={(id) => setCurrentFilter(Number(id))}
    />
  </View>
);

// `Tabs` has padding for the edge of the screen. These margins cancel it, because the screens around have their own.
const styles = StyleSheet.create({ row: { margin: normalize(-16), marginBottom: normalize(-12) } });
