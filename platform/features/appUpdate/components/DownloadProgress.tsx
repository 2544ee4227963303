import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { GradientFill } from '@/platform/ui/GradientFill';

const text = textsOf('appUpdate');

/** Shows how much of an update has been downloaded, in place of its button. `progress` is from 0 to 1. */
export function DownloadProgress({ progress, color = THEME.text }: { progress: number; color?: string }) {
  const percent = Math.round(progress * 100);
  return (
    <View role="progressbar" aria-valuenow={percent} aria-label={text('downloading')} style={styles.page}>
      <View style={styles.track}>
        <View style={[styles.done, { width: `${percent}%` }]}>
          <GradientFill colors={THEME.mainAction} />
        </View>
      </View>
      <TXText type={fontType.BC_14} color={color}>
        {percent < 100 ? `${text('downloading')} ${percent}%` : text('downloadCompleted')}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as the button that it replaces.
  page: {
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: normalize(8),
    justifyContent: 'center',
    minHeight: normalize(52),
  },
  track: {
    alignSelf: 'stretch',
    backgroundColor: '#8886',
    borderRadius: normalize(4),
    height: normalize(8),
    overflow: 'hidden',
  },
  // Without `zIndex: 0`, phones draw the gradient behind the page.
  done: { height: '100%', zIndex: 0 },
});
