import { MissionRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MissionDetails = lazyScreen(async () => (await import('./MissionDetails')).MissionDetails);

export const getMissionsStack = ({ Screen }: StackNavigator) => (
  <Screen name={MissionRoutes.MISSION_DETAILS.mobileRoute} component={MissionDetails} />
);
