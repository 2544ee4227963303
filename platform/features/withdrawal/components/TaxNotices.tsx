import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { WebContent } from '@/platform/ui/WebContent';
import { openTdsPolicy } from '../../tax/openTdsPolicy';
import { TaxVideo } from '../../tax/TaxVideo';

/** What the configuration wants said about TDS above the form; mostly nothing. */
export function TaxNotices() {
  const mayShowBox = useSelector((state: PlatformState) => state.splashStore.showTDSUpdateBox);
  const { msg, imgURI } = getConfig('tds_config')?.tdsPolicyBox ?? {};
  const page = getConfig('withdraw_config')?.withdrawalTdsPolicyLink;
  return (
    <>
      {mayShowBox && msg && (
        <OpacitySurface onPress={() => openTdsPolicy('withdrawal')} style={styles.box}>
          {imgURI ? <Image aria-hidden source={{ uri: imgURI }} resizeMode="contain" style={styles.picture} /> : null}
          <TXText type={fontType.BC_12} style={styles.grow}>
            {msg}
          </TXText>
          <Icon name="caret-right" size={normalize(16)} />
        </OpacitySurface>
      )}
      <TaxVideo />
      {page?.startsWith('https://') && (
        <View style={styles.page}>
          <WebContent url={page} title={languagesJson.getValue('tdsPolicyInfo', 'policy')} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    padding: normalize(12),
  },
  picture: { height: normalize(32), width: normalize(32) },
  grow: { flex: 1 },
  page: { borderRadius: normalize(6), height: normalize(170), overflow: 'hidden' },
});
