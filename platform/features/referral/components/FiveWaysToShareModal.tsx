/*
 * Wraps the list of ways in a closable sheet with its own scrolling. The list is rendered without
 * isAffiliate, so it uses the wording for ordinary players.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { normalize, portraitHeight } from '@/platform/core/theme/normalize';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { darkSheetStyle } from '@/platform/ui/popups/darkSheetStyle';
import { FiveWaysToShare } from './FiveWaysToShare';

/** Shows the ways to refer friends in a sheet over the earnings tab. */
export const FiveWaysToShareModal = ({ onClose }: { onClose: () => void }) => (
  <BottomSheet closable onDismiss={onClose} style={darkSheetStyle}>
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <FiveWaysToShare />
    </ScrollView>
  </BottomSheet>
);

/**
 * A fixed height, not a maximum: with a portraitHeight of 800 the page is 600 high, and longer
 * content scrolls inside it.
 */
const styles = StyleSheet.create({
  page: { height: portraitHeight * 0.75 },
  content: { padding: normalize(12) },
});
