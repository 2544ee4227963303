/*
 * Builds a card from the list of referral methods that belongs to the current app type. The length
 * of that list is the large number in the head, and each entry becomes a numbered row with its
 * text and a ReferralShareSection. The head's wording depends on the wallet and on whether the
 * player is an affiliate. Nothing is stored here; the rows follow the order of the list.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { halvesOf } from '@/platform/i18n/languagesJson';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { getMethodsToReferOnTorvex } from '../methodsToRefer';
import { ReferralShareSection } from './ReferralShareSection';

/**
 * The method texts may contain line breaks, which would split the sentence in the middle of a row:
 * "a\nb" becomes "a b".
 */
const inOneLine = (text: string) => text.replaceAll('\n', ' ');

/** Lists the ways to refer friends, each with its own buttons. Despite the name, there are three in this game. */
export function FiveWaysToShare({ isAffiliate = false }: { isAffiliate?: boolean }) {
  // The count in the head and the rows both come from this one array, so they agree when an app
  // type offers more or fewer methods.
  const methods = getMethodsToReferOnTorvex(TorvexPlatform.getAppType());
  // Reads as "3 ways to refer friends & Earn …".
  const [waysText, earnText] = halvesOf(
    'newReferral',
    'waystoRefer',
    // Affiliates earn money with either wallet.
    getWalletSwitchEnable() && !isAffiliate ? 'makeVOD' : 'makeMoney',
  );
  // The position is turned into a number starting at 1 for both the badge and the option passed to
  // the share section. The first method has index 0, shows 1 and is reported as option 1, so
  // reordering the methods also changes their option numbers.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <TXText weight={FONTS.bold} color={THEME.notice} style={styles.count}>
          {methods.length}
        </TXText>
        <View style={styles.titles}>
          <TXText role="heading" type={fontType.BC_22} weight={FONTS.semiBold} style={styles.title}>
            {waysText}
          </TXText>
          <TextWithLogo text={getBrandName(earnText)} type={fontType.BC_16} />
        </View>
      </View>
      {methods.map(({ highlightTxt, normalTxt, referType }, index) => (
        <Fragment key={referType}>
          <View style={styles.divider} />
          <View style={styles.way}>
            <ReferActivityCount index={index} />
            <View style={styles.titles}>
              <TXText type={fontType.BC_14} weight={FONTS.medium}>
                {highlightTxt}
                <TXText type={fontType.BC_14} color={THEME.supportingText}>
                  {inOneLine(normalTxt)}
                </TXText>
              </TXText>
              <ReferralShareSection option={index + 1} referralType={referType} />
            </View>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

/**
 * Takes the index counted from 0 and adds 1 itself, so callers must pass the raw index.
 */
const ReferActivityCount = ({ index }: { index: number }) => (
  <View style={styles.badge}>
    <TXText type={fontType.BC_16} weight={FONTS.bold}>
      {index + 1}
    </TXText>
  </View>
);

/**
 * The badge's radius of 22 is half its side of 44, which makes it a circle. A change to one needs
 * the same change to the other.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(16), padding: normalize(16) },
  head: { alignItems: 'center', flexDirection: 'row', gap: normalize(16) },
  count: { fontSize: normalize(64), lineHeight: normalize(72) },
  titles: { flex: 1, gap: normalize(8) },
  title: { lineHeight: normalize(28) },
  divider: { backgroundColor: THEME.line, height: 1 },
  way: { flexDirection: 'row', gap: normalize(12) },
  badge: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(22),
    height: normalize(44),
    justifyContent: 'center',
    width: normalize(44),
  },
});
