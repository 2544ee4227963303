import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import { Screen } from '@/platform/ui/Screen';

/** Who the player is. So far the support checks it by mail. */
export const KycUpdate = ({ navigation }: ScreenProps<'KycUpdate'>) => (
  <Screen title={languagesJson.getValue('kycPopup', 'header')} onBack={navigation.goBack} isFixed>
    <EmptyPage
      icon="shield-check"
      title="Your identity cannot be verified in the app yet"
      text={`Please write to ${TorvexPlatform.getSupportEmail()}.`}
    />
  </Screen>
);
