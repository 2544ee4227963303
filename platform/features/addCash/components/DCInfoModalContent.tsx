import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';

/** What discount credits are, in the settings' words. */
export function DCInfoModalContent() {
  const { vodInfo } = platformState().splashStore.addCashGst ?? {};
  return <TXText type={fontType.BC_12}>{stringFormatting(vodInfo, [TorvexPlatform.getAppName() ?? ''])}</TXText>;
}
