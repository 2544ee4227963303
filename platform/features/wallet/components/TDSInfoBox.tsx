import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AMOUNT_FORMAT_TYPE, rupeeSymbol } from '@/platform/core/constants';
import { navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedRupeeAmount, getRupeeText } from '@/platform/core/utils/amounts';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { VODLogo } from '@/platform/ui/VODLogo';
import { taxNoticePressed, taxNoticeSeen } from '../events';
import { tdsNotice } from '../tdsNotice';

/** The notice in the wallet about the year-end tax on the balance: expected, deducted or refunded. */
export function TDSInfoBox() {
  const tax = useSelector((state: PlatformState) => state.tdsStore.walletTdsData);
  const { tdsInfoBox, rewardInfo } = getConfig('wallet_tds_config') ?? {};
  const notice = tdsNotice(tax, tdsInfoBox);
  const trackSeen = useEffectEvent(() => taxNoticeSeen(notice));
  useEffect(() => trackSeen(), []);
  const open = () => {
    navigate('TdsBreakdown', { source: 'wallet' });
    taxNoticePressed(notice);
  };
  const { texts, amount, isRefund, reward } = notice;
  return (
    <OpacitySurface onPress={open} style={styles.frame}>
      {reward !== undefined && (
        <View style={styles.reward}>
          <View style={styles.grow}>
            <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
              {rewardInfo?.title}
            </TXText>
            <TXText type={fontType.BC_12}>{rewardInfo?.subtitle}</TXText>
          </View>
          <TXText type={fontType.BC_20} weight={FONTS.semiBold} color={THEME.notice}>
            {`${getRupeeText()}${reward}`}
          </TXText>
          <VODLogo />
        </View>
      )}
      <LinearGradient
        colors={notice.isHighlighted ? [COLORS.purple45, COLORS.purple45] : GRADIENTS.gstInfoBox}
        start={{ x: 0, y: 0.5 }}
        end={{ x: 1, y: 0.5 }}
        style={styles.box}
      >
        <View style={styles.grow}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
            {texts.title}
          </TXText>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {texts.desc}
          </TXText>
          <View style={styles.more}>
            <TXText type={fontType.BC_12} weight={FONTS.medium} color={THEME.success} style={styles.link}>
              Know More
            </TXText>
            <Icon name="caret-right" size={normalize(12)} color={THEME.success} />
          </View>
        </View>
        {amount !== undefined && (
          <TXText type={fontType.BC_18} weight={FONTS.semiBold} color={isRefund ? THEME.success : THEME.text}>
            {rupeeSymbol}
            {getFormattedRupeeAmount(amount, AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS)}
          </TXText>
        )}
      </LinearGradient>
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  frame: { borderColor: THEME.line, borderRadius: normalize(16), borderWidth: 1, overflow: 'hidden' },
  grow: { flex: 1 },
  reward: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderBottomColor: THEME.notice,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(4),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(12),
  },
  box: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), padding: normalize(16) },
  more: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), marginTop: normalize(8) },
  link: { textDecorationLine: 'underline' },
});
