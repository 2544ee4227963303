import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { GradientFill } from '@/platform/ui/GradientFill';
import { MoreIcon, type MoreIconName } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { ShareMedium } from '../shareReferralDetails';

interface Props {
  type: ShareMedium;
  disabled?: boolean;
  onSharePressed: (medium: ShareMedium) => void;
}

type ButtonStyle = { icon: MoreIconName; color: string; name: string };

const BUTTON_STYLES: Partial<Record<ShareMedium, ButtonStyle>> = {
  FACEBOOK: { icon: 'users-fill', color: COLORS.blue16, name: 'Facebook' },
  TELEGRAM: { icon: 'paper-plane-tilt-fill', color: COLORS.blue17, name: 'Telegram' },
  YOUTUBE: { icon: 'video-camera-fill', color: THEME.danger, name: 'Youtube' },
};
const SHARE_SHEET: ButtonStyle = { icon: 'share-network-fill', color: COLORS.white4, name: 'Share' };

/** A round button that shares an invitation through one app, or opens the share sheet. */
export function SocialButton({ type, disabled, onSharePressed }: Props) {
  const { icon, color, name } = BUTTON_STYLES[type] ?? SHARE_SHEET;
  return (
    <OpacitySurface
      disabled={disabled}
      onPress={() => onSharePressed(type)}
      style={[styles.social, disabled && styles.waiting]}
    >
      <View style={[styles.disc, { backgroundColor: color }]}>
        <MoreIcon name={icon} size={normalize(22)} />
      </View>
      <TXText type={fontType.BC_10} color={THEME.supportingText}>
        {name}
      </TXText>
    </OpacitySurface>
  );
}

/** The wide green button that shares an invitation through WhatsApp. Despite the name, it isn't animated. */
export const AnimatedSocialButton = ({ disabled, onSharePressed }: Omit<Props, 'type'>) => (
  <OpacitySurface
    disabled={disabled}
    onPress={() => onSharePressed('WHATSAPP')}
    style={[styles.wide, disabled && styles.waiting]}
  >
    <GradientFill colors={[COLORS.green17, COLORS.green18]} />
    <MoreIcon name="chat-circle-dots-fill" size={normalize(22)} />
    <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
      {languagesJson.getValue('createContestSuccessModal', 'WhatsApp')}
    </TXText>
  </OpacitySurface>
);

const HEIGHT = Math.max(normalize(44), 44);

const styles = StyleSheet.create({
  social: { alignItems: 'center', gap: normalize(4), minWidth: 48 },
  disc: { alignItems: 'center', borderRadius: HEIGHT / 2, height: HEIGHT, justifyContent: 'center', width: HEIGHT },
  wide: {
    alignItems: 'center',
    borderRadius: HEIGHT / 2,
    flexDirection: 'row',
    gap: normalize(8),
    height: HEIGHT,
    justifyContent: 'center',
    minWidth: normalize(124),
    overflow: 'hidden',
    paddingHorizontal: normalize(12),
  },
  waiting: { opacity: 0.5 },
});
