import { LinearGradient } from 'expo-linear-gradient';
import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { copyText } from '@/device/clipboard';
import { SHARE_TYPE } from '@/platform/core/constants';
import type { ReferralConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, SCREEN_HEIGHT } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { invitePressed, referralCodeCopied, referralLinkShared } from '../events';
import { useInvitation, useReferralCode } from '../invitation';
import { ReferralContext } from '../ReferralContext';
import type { ShareMedium } from '../shareReferralDetails';
import { AnimatedSocialButton, SocialButton } from './SocialButtons';

const text = textsOf('referAndEarn');

/** Windows up to this height hide the explanation, because the headline and the code matter more. */
const COMPACT_HEIGHT = 550;
const isSmallerDevice = SCREEN_HEIGHT <= COMPACT_HEIGHT;

/** The card that invites friends: a headline, the player's referral code, and buttons to share it. */
export function ReferInfoCard({ socialConfig = {} }: { socialConfig?: Incomplete<ReferralConfig>['social'] }) {
  return (
    <View style={styles.card}>
      <LinearGradient colors={CARD_GRADIENT} start={{ x: 0, y: 1 }} end={{ x: 1, y: 0 }} style={styles.fill} />
      <InfoSection title={socialConfig.title} desc={getBrandName(socialConfig.desc)} />
      <CopyCode />
      <ShareSection />
    </View>
  );
}

const InfoSection = ({ title, desc }: { title?: string; desc?: string }) => (
  <View style={styles.info}>
    <View style={styles.texts}>
      <TextWithLogo text={title} type={fontType.BC_18} weight={FONTS.semiBold} textColor={THEME.notice} />
      {!isSmallerDevice && (
        <TextWithLogo
          text={desc}
          type={fontType.BC_12}
          textColor={THEME.supportingText}
          logoStyle={styles.descriptionCoin}
        />
      )}
    </View>
    <Image source={{ uri: CdnImages.referCardIcon }} aria-hidden resizeMode="contain" style={styles.picture} />
  </View>
);

/** Shows the code in capitals, but copies it unchanged. */
function CopyCode() {
  const code = useReferralCode();
  const copy = async () => {
    referralCodeCopied();
    if (await copyText(code)) showToastMessage(languagesJson.getValue('inviteFriends', 'copyClipboard'));
    else showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
  };
  return (
    <View style={styles.code}>
      <View style={styles.codeTexts}>
        <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.codeLabel}>
          {text('referTitle').toUpperCase()}
        </TXText>
        <View style={styles.divider} />
        <TXText
          type={fontType.BC_16}
          weight={FONTS.bold}
          style={styles.codeText}
          numberOfLines={1}
          adjustsFontSizeToFit
        >
          {code.toUpperCase()}
        </TXText>
      </View>
      <OpacitySurface disabled={!code} onPress={() => void copy()} style={[styles.copy, !code && styles.waiting]}>
        <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.accent} style={styles.copyText}>
          {text('copy')}
        </TXText>
      </OpacitySurface>
    </View>
  );
}

/** The media with a round button. NORMAL opens the share sheet; WhatsApp has a wider button of its own. */
const ROUND_BUTTONS = [SHARE_TYPE.FACEBOOK, SHARE_TYPE.TELEGRAM, SHARE_TYPE.NORMAL] as const;

function ShareSection() {
  const { totalReferral, totalEarnings } = useContext(ReferralContext);
  const { canInvite, invite } = useInvitation();
  const [openingMedium, setOpeningMedium] = useState<ShareMedium>();
  const shareBy = async (medium: ShareMedium) => {
    invitePressed(medium);
    setOpeningMedium(medium);
    await invite(medium, () => referralLinkShared(medium, totalReferral, totalEarnings));
    setOpeningMedium(undefined);
  };
  return (
    <View style={styles.shares}>
      {ROUND_BUTTONS.map((medium) => (
        <SocialButton
          key={medium}
          type={medium}
          disabled={!canInvite || openingMedium === medium}
          onSharePressed={shareBy}
        />
      ))}
      <AnimatedSocialButton disabled={!canInvite || openingMedium === SHARE_TYPE.WHATSAPP} onSharePressed={shareBy} />
    </View>
  );
}

const CARD_GRADIENT = ['#0B7A4B', '#4B2A8F'] as const;

const styles = StyleSheet.create({
  card: {
    borderRadius: normalize(16),
    gap: normalize(isSmallerDevice ? 8 : 12),
    overflow: 'hidden',
    padding: normalize(16),
  },
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
  info: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  texts: { flex: 1, gap: normalize(8) },
  picture: { height: normalize(110), width: normalize(110) },
  descriptionCoin: { height: normalize(14), marginBottom: -normalize(2), width: normalize(14) },
  code: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    padding: normalize(4),
    paddingLeft: normalize(12),
  },
  /** With large text, the code wraps below its label. */
  codeTexts: { alignItems: 'center', columnGap: normalize(12), flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  codeLabel: { lineHeight: normalize(14) },
  divider: { backgroundColor: THEME.line, height: normalize(28), width: 1 },
  codeText: { flexGrow: 1, flexShrink: 1, letterSpacing: 1.5 },
  copy: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(11),
    justifyContent: 'center',
    // A label of two words wraps, which leaves more space for the code.
    maxWidth: normalize(80),
    minHeight: 48,
    minWidth: normalize(64),
    paddingHorizontal: normalize(8),
  },
  copyText: { textAlign: 'center' },
  waiting: { opacity: 0.5 },
  shares: {
    columnGap: normalize(4),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: normalize(8),
  },
});
