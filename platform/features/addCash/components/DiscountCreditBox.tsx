import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { InfoModalHOC } from '@/platform/ui/popups/InfoModalHOC';
import { VODLogo } from '@/platform/ui/VODLogo';
import { trackCreditsInfo } from '../events';
import { DCInfoModalContent } from './DCInfoModalContent';

const AMBER = '#EFAB1C';

interface Props {
  title: string;
  /** The number of credits, formatted for display, such as "+ 25". */
  dc: string;
  customStyle?: StyleProp<ViewStyle>;
}

/** The discount credits in a transaction, such as a deposit. A tap on the title explains what they are. */
export function DiscountCreditBox({ title, dc, customStyle }: Props) {
  const [isInfoOpen, setInfoOpen] = useState(false);
  const showInfo = () => {
    setInfoOpen(true);
    trackCreditsInfo('view');
  };
  const hideInfo = () => {
    setInfoOpen(false);
    trackCreditsInfo('close');
  };
  return (
    <View style={[styles.box, customStyle]}>
      <View style={styles.tag}>
        <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={AMBER}>
          % Offer Applied
        </TXText>
      </View>
      <OpacitySurface aria-label="What is Discount Credits?" onPress={showInfo} style={styles.title}>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {title}
        </TXText>
        <Icon name="info" size={normalize(12)} />
      </OpacitySurface>
      <TXText type={fontType.BC_14} color={AMBER}>
        {dc}
      </TXText>
      <VODLogo logoStyle={styles.coin} />
      {isInfoOpen && (
        <InfoModalHOC
          title="What is Discount Credits?"
          child={<DCInfoModalContent />}
          button="Okay"
          onClose={hideInfo}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    backgroundColor: 'rgba(239, 171, 28, 0.1)',
    borderColor: '#EFAB1C55',
    borderRadius: normalize(8),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(4),
    paddingHorizontal: normalize(12),
    paddingTop: normalize(14),
  },
  tag: {
    backgroundColor: '#EFAB1C26',
    borderBottomLeftRadius: normalize(4),
    borderBottomRightRadius: normalize(4),
    left: normalize(12),
    paddingHorizontal: normalize(6),
    position: 'absolute',
    top: 0,
  },
  title: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: normalize(4), minHeight: 48 },
  coin: { height: normalize(16), width: normalize(16) },
});
