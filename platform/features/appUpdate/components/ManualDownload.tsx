import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

const text = textsOf('appUpdate');

interface Props {
  title: string;
  onPress: () => void;
  /** Whether the background is white instead of dark. */
  onWhite?: boolean;
}

/** A link for players whose update fails. It opens the store's page or a manual download. */
export const ManualDownload = ({ title, onPress, onWhite }: Props) => (
  <View style={styles.block}>
    <TXText type={fontType.BC_12} color={onWhite ? THEME.onWhite.supportingText : THEME.supportingText}>
      {text('facingIssue')}
    </TXText>
    <OpacitySurface role="link" onPress={onPress} style={styles.link}>
      <TXText
        type={fontType.BC_14}
        weight={FONTS.semiBold}
        color={onWhite ? THEME.onWhite.accent : THEME.accent}
        style={styles.underlined}
      >
        {title}
      </TXText>
    </OpacitySurface>
  </View>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  link: { justifyContent: 'center', minHeight: 48, paddingHorizontal: normalize(16) },
  underlined: { textDecorationLine: 'underline' },
});
