import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PullToRefresh } from '@/device/PullToRefresh';
import { normalize } from '@/platform/core/theme/normalize';
import { noBrowserSwipe } from '@/platform/ui/useHorizontalSwipe';

interface Props {
  header?: ReactNode;
  footer?: ReactNode;
  refreshing: boolean;
  onRefresh?: () => void;
}

/** The scrollable page of the tab "Refer Friends", with pull to refresh. All panels are passed as `footer`. */
export const CommonFlatList = ({ header, footer, refreshing, onRefresh }: Props) => (
  <ScrollView
    refreshControl={onRefresh && <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
    style={noBrowserSwipe}
    contentContainerStyle={styles.content}
  >
    {header}
    {footer}
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { gap: normalize(20), padding: normalize(16), paddingTop: normalize(4) },
});
