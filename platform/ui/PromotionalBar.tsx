import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp } from '@/platform/core/utils/editions';
import { Picture, type PictureName } from './Picture';

interface Flags {
  showIso?: boolean;
  showInstantWithDraw?: boolean;
  showRNG?: boolean;
  /** Despite its name, the badge for safe payments. */
  showNoBot?: boolean;
}

interface Badge {
  flag: keyof Flags;
  picture: PictureName;
  lines: readonly [string, string];
}

const BADGES: readonly Badge[] = [
  { flag: 'showRNG', picture: 'rngCertified', lines: ['RNG', 'Certified'] },
  { flag: 'showIso', picture: 'isoCertified', lines: ['ISO', 'Certified'] },
  { flag: 'showNoBot', picture: 'safePayments', lines: ['Safe & Secure', 'Payments'] },
  { flag: 'showInstantWithDraw', picture: 'instantWithdrawal', lines: ['Instant', 'Withdrawal'] },
];
const ALL: Flags = { showIso: true, showInstantWithDraw: true, showRNG: true, showNoBot: true };

interface Props {
  /** Missing flags count as false. */
  itemData?: Flags;
  /** Shows the bar at half opacity. */
  hasOpacity?: boolean;
}

/** A row of badges with the product's certificates and guarantees. */
export function PromotionalBar({ itemData = ALL, hasOpacity = false }: Props) {
  const visible = BADGES.filter(({ flag }) => itemData[flag]);
  return (
    <View style={[styles.bar, hasOpacity && styles.faint]}>
      {isFreeApp() ? <FreeBadges badges={visible} /> : <CashBadges badges={visible} />}
    </View>
  );
}

const CashBadges = ({ badges }: { badges: readonly Badge[] }) =>
  badges.map(({ flag, picture, lines: [first, second] }) => (
    <View key={flag} style={styles.cashBadge}>
      <Picture name={picture} size={normalize(40)} />
      <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={COLORS.white5} style={styles.firstLine}>
        {first}
      </TXText>
      <TXText type={fontType.BC_10} color={COLORS.white5} style={styles.line}>
        {second}
      </TXText>
    </View>
  ));

/** The free edition has no payments, so it shows only the two certificates. */
function FreeBadges({ badges }: { badges: readonly Badge[] }) {
  const badgeFor = (wantedFlag: keyof Flags) =>
    badges
      .filter(({ flag }) => flag === wantedFlag)
      .map(({ flag, picture, lines }) => (
        <View key={flag} style={styles.freeBadge}>
          <Picture name={picture} size={normalize(40)} />
          <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={COLORS.white5} style={styles.firstLine}>
            {lines.join(' ')}
          </TXText>
        </View>
      ));
  return (
    <>
      {badgeFor('showRNG')}
      <View style={styles.separator} />
      {badgeFor('showIso')}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'center' },
  faint: { opacity: 0.5 },
  cashBadge: { alignItems: 'center', width: normalize(80) },
  freeBadge: { alignItems: 'center', width: normalize(120) },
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
