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

/** Notices about TDS above the form for a withdrawal: a text and a video, each only if configured. */
export function TaxNotices() {
  const isTextEnabled = useSelector((state: PlatformState) => state.splashStore.showTDSUpdateBox);
  const { msg, imgURI } = getConfig('tds_config')?.tdsPolicyBox ?? {};
  return (
    <>
      {isTextEnabled && msg && <NudgeBlock picture={imgURI} body={msg} onPress={() => openTdsPolicy('withdrawal')} />}
      <TaxVideo />
    </>
  );
}

/** A web page about TDS below the form, if one is configured. */
export function TaxPolicyPage() {
  const url = getConfig('withdraw_config')?.withdrawalTdsPolicyLink;
  if (!url?.startsWith('https://')) return null;
  return (
    <View style={styles.page}>
      <WebContent url={url} title={languagesJson.getValue('tdsPolicyInfo', 'policy')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { borderRadius: normalize(6), height: normalize(170), overflow: 'hidden' },
});
