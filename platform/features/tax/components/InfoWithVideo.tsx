import { StyleSheet, View } from 'react-native';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { VideoPreview } from '@/platform/ui/VideoPreview';
import { openTdsPolicy } from '../openTdsPolicy';

/** The end of a text from the configuration ("Read more here."), which is shown as a link to the tax policy. */
const LINK = 'here.';

/** A summary of the tax policy, with its video. */
export function InfoWithVideo({ onVideoPress }: { onVideoPress: () => void }) {
  const { showTdsPolicyDetailsVideo, tdsPolicyDetails } = getConfig('wallet_tds_config') ?? {};
  // Always in English, like the table above it, even if the configuration has other languages.
  const { thumbnail, title, info = [] } = tdsPolicyDetails?.English ?? {};
  const play = () => {
    openPlatformDialog('VIDEO_PLAYER', { videoId: 'walletTds' });
    onVideoPress();
  };
  return (
    <View style={styles.block}>
      {showTdsPolicyDetailsVideo && <VideoPreview thumbnailImage={thumbnail} onPress={play} />}
      {title && (
        <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
          {title}
        </TXText>
      )}
      {info.map((line) => (
        <View key={line} style={styles.line}>
          <TXText type={fontType.BC_13} color={THEME.supportingText}>
            •
          </TXText>
          <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.grow}>
            {line.replace(LINK, '')}
            {line.includes(LINK) && (
              <TXLinkText type={fontType.BC_13} color={THEME.accent} onPress={() => openTdsPolicy()}>
                {LINK}
              </TXLinkText>
            )}
          </TXText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: normalize(8) },
  line: { flexDirection: 'row', gap: normalize(8) },
  grow: { flex: 1 },
});
