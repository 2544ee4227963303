import { StyleSheet, View } from 'react-native';
import { SHARE_TYPE } from '@/platform/core/constants';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { wayToReferUsed } from '../events';
import { useInvitation } from '../invitation';
import { REFER_TYPE, type ReferType } from '../methodsToRefer';
import type { ShareMedium } from '../shareReferralDetails';
import { ExpandDetailsSection } from './ExpandDetailsSection';
import { AnimatedSocialButton, SocialButton } from './SocialButtons';

interface Props {
  referralType: ReferType;
  /** The number shown next to this way to refer, for analytics. */
  option: number;
}

/**
 * The buttons for one way to refer friends. All share the same invitation, except the YouTube button in
 * `ExpandDetailsSection`, which only opens the site.
 */
export function ReferralShareSection({ referralType, option }: Props) {
  const { canInvite, invite } = useInvitation();
  const shareBy = (medium: ShareMedium) => {
    wayToReferUsed(option, medium);
    void invite(medium);
  };
  const buttonProps = { disabled: !canInvite, onSharePressed: shareBy };
  if (referralType === REFER_TYPE.WHATSAPP) {
    return (
      <View style={styles.row}>
        <AnimatedSocialButton {...buttonProps} />
        <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.hint}>
          {languagesJson.getValue('newReferral', 'click_to_share')}
        </TXText>
      </View>
    );
  }
  if (referralType === REFER_TYPE.TORVEX_REFERRAL) {
    return (
      <View style={styles.row}>
        <SocialButton {...buttonProps} type={SHARE_TYPE.FACEBOOK} />
        <SocialButton {...buttonProps} type={SHARE_TYPE.TELEGRAM} />
        <SocialButton {...buttonProps} type={SHARE_TYPE.NORMAL} />
      </View>
    );
  }
  return <ExpandDetailsSection option={option} referType={referralType} onSharePressed={shareBy} />;
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(17) },
  hint: { flex: 1 },
});
