import { ScrollView, StyleSheet } from 'react-native';
import { normalize, portraitHeight } from '@/platform/core/theme/normalize';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { sheetLook } from '@/platform/ui/popups/sheetLook';
import { FiveWaysToShare } from './FiveWaysToShare';

/** The ways to refer, over the earnings. */
export const FiveWaysToShareModal = ({ onClose }: { onClose: () => void }) => (
  <BottomSheet closable onDismiss={onClose} style={sheetLook}>
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <FiveWaysToShare />
    </ScrollView>
  </BottomSheet>
);

const styles = StyleSheet.create({
  page: { height: portraitHeight * 0.75 },
  content: { padding: normalize(12) },
});
