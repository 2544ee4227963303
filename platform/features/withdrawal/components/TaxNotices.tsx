import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { WebContent } from '@/platform/ui/WebContent';
import { openTdsPolicy } from '../../tax/openTdsPolicy';
import { TaxVideo } from '../../tax/TaxVideo';

/** The configured notices about TDS, shown above the form. Usually there are none. */
export function TaxNotices() {
  const mayShowBox = useSelector((state: PlatformState) => state.splashStore.showTDSUpdateBox);
  const { msg, imgURI } = getConfig('tds_config')?.tdsPolicyBox ?? {};
  const page = getConfig('withdraw_config')?.withdrawalTdsPolicyLink;
  return (
    <>
      {mayShowBox && msg && <NudgeBlock picture={imgURI} body={msg} onPress={() => openTdsPolicy('withdrawal')} />}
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
  page: { borderRadius: normalize(6), height: normalize(170), overflow: 'hidden' },
});
