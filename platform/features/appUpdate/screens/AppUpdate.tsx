import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { deviceFacts } from '@/device/facts';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Picture } from '@/platform/ui/Picture';
import { UpdateButton } from '../components/UpdateButton';

/** This version is too old to play on. There is no way past it but the update. */
export function AppUpdate() {
  const { newReleaseFeatures, immediateUpdateHighlights } = useSelector(
    (state: PlatformState) => state.splashStore.appUpdateConfig,
  );
  const news = newReleaseFeatures ?? immediateUpdateHighlights ?? [];
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <Picture name="scene-update" size={normalize(260)} height={normalize(195)} />
        <TXText role="heading" type={fontType.BC_24} weight={FONTS.semiBold} style={styles.centred}>
          {getBrandName(languagesJson.getValue('appUpdate', 'immediateUpdateInfoTitle'))}
        </TXText>
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
          {languagesJson.getValue('appUpdate', 'updateAppDesc')}
        </TXText>
        {news.length > 0 && (
          <View role="list" style={styles.news}>
            {news.map((feature) => (
              <View key={feature} role="listitem" style={styles.row}>
                <Icon name="check-circle-fill" size={normalize(20)} color={THEME.success} />
                <TXText type={fontType.BC_14} style={styles.feature}>
                  {feature}
                </TXText>
              </View>
            ))}
          </View>
        )}
      </ScrollView>
      <View style={styles.footer}>
        <UpdateButton />
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {languagesJson.getValue('appUpdate', 'version')} {deviceFacts().versionName}
        </TXText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  content: {
    alignItems: 'center',
    flexGrow: 1,
    gap: normalize(16),
    justifyContent: 'center',
    padding: normalize(24),
  },
  centred: { lineHeight: undefined, textAlign: 'center' },
  news: {
    alignSelf: 'stretch',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    gap: normalize(12),
    marginTop: normalize(8),
    padding: normalize(16),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  feature: { flex: 1 },
  footer: { alignItems: 'center', gap: normalize(12), padding: normalize(24), paddingTop: normalize(8) },
});
