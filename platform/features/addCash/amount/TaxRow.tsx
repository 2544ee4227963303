import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { InfoModalHOC } from '@/platform/ui/popups/InfoModalHOC';
import { trackTaxInfo } from '../events';
import { BreakdownRow } from './BreakdownRow';
import { GSTInfoModalContent } from './GSTInfoModalContent';

/** The tax in the calculation of the amount to play with. A tap explains GST. */
export function TaxRow({ totalTax, taxRate }: { totalTax: number; taxRate: number }) {
  const [isInfoOpen, setInfoOpen] = useState(false);
  const showInfo = () => {
    setInfoOpen(true);
    trackTaxInfo('view');
  };
  const hideInfo = () => {
    setInfoOpen(false);
    trackTaxInfo('close');
  };
  return (
    <BreakdownRow value={`- ${getCommaSeparatedNumber(totalTax)}`}>
      <OpacitySurface onPress={showInfo} style={styles.tax}>
        <View style={styles.title}>
          <TXText type={fontType.BC_12}>{`${taxRate}% GST`}</TXText>
          <Icon name="info" size={normalize(12)} />
        </View>
        <TXText type={fontType.BC_10} color={THEME.supportingText}>
          Paid to Government
        </TXText>
      </OpacitySurface>
      {isInfoOpen && (
        <InfoModalHOC
          title="What is GST?"
          child={<GSTInfoModalContent gst={taxRate} />}
          button="Okay"
          onClose={hideInfo}
        />
      )}
    </BreakdownRow>
  );
}

const styles = StyleSheet.create({
  tax: { gap: normalize(2), justifyContent: 'center', minHeight: 48 },
  title: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
});
