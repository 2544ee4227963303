import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { deviceFacts } from '@/device/facts';
import { openLink } from '@/device/links';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { AppUpgradeConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { outsideAddress } from '@/platform/core/utils/outsideAddress';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { FrameHeader } from '@/platform/ui/headers/FrameHeader';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { Picture } from '@/platform/ui/Picture';
import { UpdateButton } from '../components/UpdateButton';

/** An update that cannot wait, or for players of the free edition the offer of the cash edition. */
export function AppUpdate({ route, navigation }: ScreenProps<'AppUpdate'>) {
  const { appUpgradeFlow, updgradeConfig } = route.params ?? {};
  if (!appUpgradeFlow) return <NeededUpdate />;
  return <CashEdition config={updgradeConfig ?? {}} onBack={navigation.goBack} />;
}

/** This version is too old to play on. There is no way past it but the update. */
export function NeededUpdate() {
  const { newReleaseFeatures, immediateUpdateHighlights } = useSelector(
    (state: PlatformState) => state.splashStore.appUpdateConfig,
  );
  return (
    <Frame
      title={getBrandName(languagesJson.getValue('appUpdate', 'immediateUpdateInfoTitle'))}
      text={languagesJson.getValue('appUpdate', 'updateAppDesc')}
      news={newReleaseFeatures ?? immediateUpdateHighlights}
    >
      <UpdateButton />
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {languagesJson.getValue('appUpdate', 'version')} {deviceFacts().versionName}
      </TXText>
    </Frame>
  );
}

function CashEdition({ config, onBack }: { config: Incomplete<AppUpgradeConfig>; onBack: () => void }) {
  const { heading, subheading, features, downloadButton = '', cashAppLink = '' } = config;
  const get = () => {
    const address = outsideAddress(cashAppLink);
    if (address) void openLink(address);
  };
  return (
    <Frame title={heading} text={subheading} news={features} onBack={onBack}>
      <MainButton title={downloadButton} onPress={get} />
    </Frame>
  );
}

interface FrameProps {
  title?: string;
  text?: string;
  news?: readonly string[];
  /** Without it nobody gets past the screen. */
  onBack?: () => void;
  /** Buttons and what belongs to them. */
  children: ReactNode;
}

const Frame = ({ title, text, news = [], onBack, children }: FrameProps) => (
  <View style={styles.page}>
    {onBack && <FrameHeader title="" onBackPressed={onBack} />}
    <ScrollView contentContainerStyle={styles.content}>
      <Picture name="scene-update" size={normalize(260)} height={normalize(195)} />
      <TXText role="heading" type={fontType.BC_24} weight={FONTS.semiBold} style={styles.centred}>
        {title}
      </TXText>
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
        {text}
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
    <View style={styles.footer}>{children}</View>
  </View>
);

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
