import { KycRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const KycUpdate = lazyScreen(async () => (await import('./KycUpdate')).KycUpdate);

export const getKycStack = ({ Screen }: StackNavigator) => (
  <Screen name={KycRoutes.KYC_UPDATE.mobileRoute} component={KycUpdate} />
);
