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

/** Parts of the website's player to hide: logos, and links to other videos. */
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

const SIDE = normalize(20);
/** Space above and below, for the close button and the tabs. */
const AROUND = normalize(124);
const RATIO = 9 / 16;

/** Returns the largest size that fits, in the orientation of the screen. */
function playerSize(portrait: boolean): { width: number; height: number } {
  const [short, long] = [portraitWidth, portraitHeight];
  if (portrait) {
    const width = Math.min((long - AROUND) * RATIO, short - SIDE);
    return { width, height: width / RATIO };
  }
  const height = Math.min(short - AROUND, (long - SIDE) * RATIO);
  return { width: height / RATIO, height };
}

/** Shows one video in the website's player. */
export function VideoPlayer({ videoId = '', portrait }: { videoId?: string; portrait: boolean }) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>(videoId ? 'loading' : 'failed');
  return (
    <View style={[styles.box, playerSize(portrait)]}>
      {state === 'failed' ? (
        <TXText role="alert" type={fontType.BC_14} style={styles.trouble}>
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
      <Loader isLoading={state === 'loading'} customStyle={styles.waiting} />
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
  trouble: { textAlign: 'center' },
  waiting: { backgroundColor: 'rgba(0, 0, 0, 0.9)' },
});
