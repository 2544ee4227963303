import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';

/** The explanation of discount credits ("DC"), as configured on the server. Its "%s" stands for the app's name. */
export function DCInfoModalContent() {
  const { vodInfo } = platformState().splashStore.addCashGst ?? {};
  return (
    <TXText type={fontType.BC_12} color={THEME.onWhite.text}>
      {stringFormatting(vodInfo, [TorvexPlatform.getAppName() ?? ''])}
    </TXText>
  );
}
