/*
 * Turns a list of step texts into a numbered panel under a translated heading. Each text goes
 * through getBrandName and gets its number from its position, so the list must arrive in reading
 * order and without numbers: the first entry "Share" is passed on as "1. Share".
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';

/** Explains in numbered steps how to refer a friend. */
export const HowItWorks = ({ howItWorks = [] }: { howItWorks?: readonly string[] }) => (
  <View style={styles.panel}>
    <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
      {languagesJson.getValue('referAndEarn', 'howReferralWorks')}
    </TXText>
    {howItWorks.map((step, index) => (
      <TextWithLogo
        key={step}
        text={`${index + 1}. ${getBrandName(step)}`}
        type={fontType.BC_12}
        textColor={THEME.supportingText}
        logoStyle={styles.coin}
      />
    ))}
  </View>
);

/**
 * Without steps the heading stands alone, since the list defaults to empty.
 */
const styles = StyleSheet.create({
  panel: { gap: normalize(8) },
  coin: { height: normalize(14), marginBottom: -normalize(2), width: normalize(14) },
});
