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
  showVideo: boolean;
  /** Before the video takes the place of the dialog. */
  videoPressCalls?: () => void;
}

/** In the dialogs that stop all play with money at the turn of the tax year: a video says why. */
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
