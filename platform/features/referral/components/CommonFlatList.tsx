import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PullToRefresh } from '@/device/RefreshControl';
import { normalize } from '@/platform/core/theme/normalize';
import { levelMovesAreOurs } from '@/platform/ui/useSideSwipe';

interface Props {
  header?: ReactNode;
  footer?: ReactNode;
  refreshing: boolean;
  onRefresh?: () => void;
}

/** A page of different panels that scroll together; a pull at its top loads them anew. */
export const CommonFlatList = ({ header, footer, refreshing, onRefresh }: Props) => (
  <ScrollView
    refreshControl={onRefresh && <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
    style={levelMovesAreOurs}
    contentContainerStyle={styles.content}
  >
    {header}
    {footer}
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { gap: normalize(20), padding: normalize(16), paddingTop: normalize(4) },
});
