import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { darkSheetStyle } from '@/platform/ui/popups/darkSheetStyle';
import type { ModalContent } from '../modalContent';

interface Props {
  modalContent: ModalContent;
  onDismiss: () => void;
}

/** A sheet that explains what a balance is for: of the classic wallet, or the rewards of the free edition. */
export const WalletModal = ({ modalContent: { title, desc, icon }, onDismiss }: Props) => (
  <BottomSheet onDismiss={onDismiss} style={darkSheetStyle}>
    <View style={styles.header}>
      {typeof icon === 'string' ? <Icon name={icon} color={THEME.notice} /> : icon}
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.title}>
        {title}
      </TXText>
      <OpacitySurface aria-label="Close" onPress={onDismiss} style={styles.close}>
        <Icon name="x" size={normalize(20)} />
      </OpacitySurface>
    </View>
    <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
      {desc}
    </TXText>
  </BottomSheet>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), paddingLeft: normalize(20) },
  title: { flex: 1 },
  close: { alignItems: 'center', height: normalize(64), justifyContent: 'center', width: normalize(60) },
  text: { paddingBottom: normalize(28), paddingHorizontal: normalize(20) },
});
