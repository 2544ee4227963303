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

/** Notices about TDS above the form for a withdrawal: a text, a video and a web page, each only if configured. */
export function TaxNotices() {
  const isTextEnabled = useSelector((state: PlatformState) => state.splashStore.showTDSUpdateBox);
  const { msg, imgURI } = getConfig('tds_config')?.tdsPolicyBox ?? {};
  const policyUrl = getConfig('withdraw_config')?.withdrawalTdsPolicyLink;
  return (
    <>
      {isTextEnabled && msg && <NudgeBlock picture={imgURI} body={msg} onPress={() => openTdsPolicy('withdrawal')} />}
      <TaxVideo />
      {policyUrl?.startsWith('https://') && (
        <View style={styles.page}>
          <WebContent url={policyUrl} title={languagesJson.getValue('tdsPolicyInfo', 'policy')} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { borderRadius: normalize(6), height: normalize(170), overflow: 'hidden' },
});
