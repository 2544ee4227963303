import { StyleSheet } from 'react-native';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '../GradientFill';
import { Icon } from '../Icon';
import { OpacitySurface } from '../OpacitySurface';

interface Props {
  text: string;
  /** Without a video there is no banner. */
  showVideo: boolean;
  /** Called when the banner is tapped, before the video replaces the dialog. */
  videoPressCalls?: () => void;
}

/** A banner in the dialogs about TDS (the tax on winnings). When tapped, it opens a video that explains the tax. */
export function InfoVideoBannerLarge({ text, showVideo, videoPressCalls }: Props) {
  if (!showVideo) return null;
  const play = () => {
    videoPressCalls?.();
    openPlatformDialog('VIDEO_PLAYER', { videoId: 'walletTds' });
  };
  return (
    <OpacitySurface activeOpacity={0.6} onPress={play} style={styles.banner}>
      <GradientFill colors={['#511C8B', '#2D0E50']} />
      <TXText type={fontType.BC_16} weight={FONTS.bold} style={styles.text}>
        {text}
      </TXText>
      <Icon name="play-circle" size={normalize(48)} />
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    alignSelf: 'stretch',
    borderColor: '#FFFFFF40',
    borderRadius: normalize(12),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    marginTop: normalize(24),
    overflow: 'hidden',
    padding: normalize(16),
  },
  text: { flex: 1 },
});
