import { StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';

const EXAMPLE_AMOUNT = 1000;

/** Explains GST with the configured text and an example. `gst` is the rate in percent. */
export function GSTInfoModalContent({ gst }: { gst: number }) {
  const { gstInfo } = platformState().splashStore.addCashGst ?? {};
  const taxable = EXAMPLE_AMOUNT / (1 + gst / 100);
  return (
    <>
      {gstInfo && (
        <TXText type={fontType.BC_13} color={THEME.onWhite.supportingText}>
          {stringFormatting(gstInfo, [gst, TorvexPlatform.getAppName() ?? ''])}
        </TXText>
      )}
      <TXText type={fontType.BC_14} weight={FONTS.medium} color={THEME.onWhite.text} style={styles.title}>
        GST calculations for ₹1000 Add Cash
      </TXText>
      <View style={styles.box}>
        <Line title="Total Add Cash Amount" value="₹1,000" />
        <View style={styles.divider} />
        <Line title="Taxable deposit amount" note="Added to Deposit Balance" value={`₹${taxable.toFixed(2)}`} />
        <Line
          title={`GST @${gst}%`}
          note="Paid to Government"
          value={`₹${(EXAMPLE_AMOUNT - taxable).toFixed(2)}`}
          calculation={`(${taxable.toFixed(2)}*${gst}%)`}
        />
      </View>
    </>
  );
}

const Line = ({
  title,
  note,
  value,
  calculation,
}: {
  title: string;
  note?: string;
  value: string;
  calculation?: string;
}) => (
  <View style={styles.line}>
    <View style={styles.texts}>
      <TXText type={fontType.BC_12} color={THEME.onWhite.text}>
        {title}
      </TXText>
      {note && <Note text={note} />}
    </View>
    <View style={styles.value}>
      <TXText type={fontType.BC_14} weight={FONTS.medium} color={THEME.onWhite.text}>
        {value}
      </TXText>
      {calculation && <Note text={calculation} />}
    </View>
  </View>
);

const Note = ({ text }: { text: string }) => (
  <TXText type={fontType.BC_10} color={THEME.onWhite.supportingText}>
    {text}
  </TXText>
);

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  box: {
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(14),
    borderWidth: 1,
    gap: normalize(12),
    padding: normalize(16),
  },
  divider: { backgroundColor: THEME.onWhite.line, height: 1 },
  line: { flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
  texts: { flex: 1, gap: normalize(2) },
  value: { alignItems: 'flex-end', gap: normalize(2) },
});
