import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';

/** Who the player is. So far the support checks it by mail. */
export const KycUpdate = ({ navigation }: ScreenProps<'KycUpdate'>) => (
  <Screen title={languagesJson.getValue('kycPopup', 'header')} onBack={navigation.goBack}>
    <TXText type={fontType.BC_14} color={THEME.supportingText}>
      {`Your identity cannot be verified in the app yet. Please write to ${TorvexPlatform.getSupportEmail()}.`}
    </TXText>
  </Screen>
);
