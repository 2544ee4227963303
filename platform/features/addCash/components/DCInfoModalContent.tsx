import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';

/** Explains discount credits with the configured text. */
export function DCInfoModalContent() {
  const { vodInfo } = platformState().splashStore.addCashGst ?? {};
  return <TXText type={fontType.BC_12}>{stringFormatting(vodInfo, [TorvexPlatform.getAppName() ?? ''])}</TXText>;
}
