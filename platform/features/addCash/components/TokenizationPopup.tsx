import { StyleSheet, View } from 'react-native';
import type { TokenizationConfig } from '@/platform/core/remoteConfig/configRecords';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { whiteSheetStyle } from '@/platform/ui/popups/whiteSheetStyle';
import { PaymentLogo } from './PaymentLogo';

interface Props {
  isOpen: boolean;
  /** `isSecured` is true for "Secure & Pay", which saves the card, and false for "Skip". */
  onAction: (isSecured: boolean) => void;
  /** The player gets a bonus for saving the card. */
  showBonus: boolean;
  data?: TokenizationConfig['popup'];
}

/** For the two lines of the description. The second one says that the card can be removed later. */
const DESCRIPTION_ICONS: IconName[] = ['check-circle', 'trash'];

/** Asks whether to save the card as a token. The payment waits, so `handleBackPress` blocks the back key. */
export function TokenizationPopup({ isOpen, onAction, showBonus, data = {} }: Props) {
  const { titleWithBonus, titleWithoutBonus, subTitle, description = [] } = data;
  return (
    <BottomSheet isOpen={isOpen} handleBackPress animationIn="fadeIn" style={whiteSheetStyle}>
      <View style={styles.content}>
        <PaymentLogo image="card" size={normalize(74)} />
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.medium} color={THEME.onWhite.text}>
          {showBonus ? titleWithBonus : titleWithoutBonus}
        </TXText>
        <TXText type={fontType.BC_14} color={THEME.onWhite.supportingText} style={styles.centred}>
          {subTitle}
        </TXText>
        <View style={styles.line} />
        {description.slice(0, DESCRIPTION_ICONS.length).map((line, index) => (
          <View key={line} style={styles.row}>
            <Icon name={DESCRIPTION_ICONS[index] ?? 'check-circle'} color={THEME.onWhite.success} />
            <TXText type={fontType.BC_14} color={THEME.onWhite.text} style={styles.fill}>
              {getBrandName(line)}
            </TXText>
          </View>
        ))}
        <View style={styles.row}>
          <MainButton title="Skip" isQuiet onWhite onPress={() => onAction(false)} />
          <MainButton title="Secure & Pay" onWhite onPress={() => onAction(true)} style={styles.fill} />
        </View>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: normalize(12), padding: normalize(20) },
  centred: { textAlign: 'center' },
  line: { alignSelf: 'stretch', backgroundColor: THEME.onWhite.line, height: 1 },
  row: { alignItems: 'center', alignSelf: 'stretch', flexDirection: 'row', gap: normalize(12) },
  fill: { flex: 1 },
});
