import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { VideoPage } from '@/device/VideoPage';
import { normalize, portraitHeight, portraitWidth } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { hostUrl, videoSiteUrl } from '@/platform/core/utils/urls';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Loader } from '@/platform/ui/Loader';

const SETTINGS = 'autoplay=1&color=white&loop=1&mute=0&rel=0';

/** Parts of the video site's player to hide, such as logos and links to other videos. */
const HIDDEN_PARTS = [
  'branding-img-container',
  'ytp-youtube-button',
  'ytp-settings-button',
  'ytp-chrome-top.ytp-show-cards-title',
  'ytp-endscreen-content',
  'ytp-endscreen-previous',
  'ytp-endscreen-next',
  'ytp-watch-on-youtube-button',
];

const HORIZONTAL_SPACE = normalize(20);
/** The space above and below the player together, for the close button and the language tabs. */
const VERTICAL_SPACE = normalize(124);
const SIDES_RATIO = 9 / 16;

/** Returns the largest size that fits. The player is upright on an upright screen, and wide on a wide one. */
function playerSize(portrait: boolean): { width: number; height: number } {
  const [short, long] = [portraitWidth, portraitHeight];
  if (portrait) {
    const width = Math.min((long - VERTICAL_SPACE) * SIDES_RATIO, short - HORIZONTAL_SPACE);
    return { width, height: width / SIDES_RATIO };
  }
  const height = Math.min(short - VERTICAL_SPACE, (long - HORIZONTAL_SPACE) * SIDES_RATIO);
  return { width: height / SIDES_RATIO, height };
}

/** Shows a video in the video site's own player. `videoId` is the site's id. */
export function VideoPlayer({ videoId = '', portrait }: { videoId?: string; portrait: boolean }) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>(videoId ? 'loading' : 'failed');
  return (
    <View style={[styles.box, playerSize(portrait)]}>
      {state === 'failed' ? (
        <TXText role="alert" type={fontType.BC_14} style={styles.error}>
          {languagesJson.getValue('errorMessage', 'error')}
        </TXText>
      ) : (
        <VideoPage
          url={`${videoSiteUrl()}embed/${encodeURIComponent(videoId)}?${SETTINGS}`}
          title="Video"
          referrer={hostUrl()}
          hiddenClasses={HIDDEN_PARTS}
          onLoad={() => setState((now) => (now === 'loading' ? 'shown' : now))}
          onFail={() => setState('failed')}
        />
      )}
      <Loader isLoading={state === 'loading'} customStyle={styles.loader} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    backgroundColor: '#000000',
    borderColor: THEME.line,
    borderRadius: 10,
    borderWidth: 1,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  error: { textAlign: 'center' },
  loader: { backgroundColor: 'rgba(0, 0, 0, 0.9)' },
});
