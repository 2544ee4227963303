import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp } from '@/platform/core/utils/editions';
import { Picture, type PictureName } from './Picture';

interface Shown {
  showIso?: boolean;
  showInstantWithDraw?: boolean;
  showRNG?: boolean;
  showNoBot?: boolean;
}

interface Marker {
  flag: keyof Shown;
  picture: PictureName;
  lines: readonly [string, string];
}

const MARKERS: readonly Marker[] = [
  { flag: 'showRNG', picture: 'rngCertified', lines: ['RNG', 'Certified'] },
  { flag: 'showIso', picture: 'isoCertified', lines: ['ISO', 'Certified'] },
  { flag: 'showNoBot', picture: 'safePayments', lines: ['Safe & Secure', 'Payments'] },
  { flag: 'showInstantWithDraw', picture: 'instantWithdrawal', lines: ['Instant', 'Withdrawal'] },
];
const ALL: Shown = { showIso: true, showInstantWithDraw: true, showRNG: true, showNoBot: true };

interface Props {
  /** Missing flags count as false. */
  itemData?: Shown;
  hasOpacity?: boolean;
}

/** Shows the product's certificates and guarantees. */
export function PromotionalBar({ itemData = ALL, hasOpacity = false }: Props) {
  const visible = MARKERS.filter(({ flag }) => itemData[flag]);
  return (
    <View style={[styles.bar, hasOpacity && styles.faint]}>
      {isFreeApp() ? <FreeMarkers markers={visible} /> : <CashMarkers markers={visible} />}
    </View>
  );
}

const CashMarkers = ({ markers }: { markers: readonly Marker[] }) =>
  markers.map(({ flag, picture, lines: [first, second] }) => (
    <View key={flag} style={styles.cashMarker}>
      <Picture name={picture} size={normalize(40)} />
      <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={COLORS.white5} style={styles.firstLine}>
        {first}
      </TXText>
      <TXText type={fontType.BC_10} color={COLORS.white5} style={styles.line}>
        {second}
      </TXText>
    </View>
  ));

/** The free edition shows only the certificates, not what concerns payments. */
function FreeMarkers({ markers }: { markers: readonly Marker[] }) {
  const marker = (wanted: keyof Shown) =>
    markers
      .filter(({ flag }) => flag === wanted)
      .map(({ flag, picture, lines }) => (
        <View key={flag} style={styles.freeMarker}>
          <Picture name={picture} size={normalize(40)} />
          <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={COLORS.white5} style={styles.firstLine}>
            {lines.join(' ')}
          </TXText>
        </View>
      ));
  return (
    <>
      {marker('showRNG')}
      <View style={styles.separator} />
      {marker('showIso')}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'center' },
  faint: { opacity: 0.5 },
  cashMarker: { alignItems: 'center', width: normalize(80) },
  freeMarker: { alignItems: 'center', width: normalize(120) },
  separator: {
    alignSelf: 'center',
    backgroundColor: COLORS.white2,
    height: normalize(32),
    marginHorizontal: normalize(5),
    width: StyleSheet.hairlineWidth,
  },
  firstLine: { lineHeight: normalize(12), marginTop: normalize(6), textAlign: 'center' },
  line: { lineHeight: normalize(12), textAlign: 'center' },
});
