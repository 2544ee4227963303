import { MissionRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MissionDashboard = lazyScreen(async () => (await import('./screens/MissionDashboard')).MissionDashboard);
const MissionDetails = lazyScreen(async () => (await import('./screens/MissionDetails')).MissionDetails);

/** Adds the missions screen and that of a single mission to the app's navigator. */
export const getMissionsStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={MissionRoutes.MISSIONS.mobileRoute} component={MissionDashboard} />
    {/* Without `getId`, opening a mission in add cash would close add cash if another mission has led there. */}
    <Screen
      name={MissionRoutes.MISSION_DETAILS.mobileRoute}
      component={MissionDetails}
      getId={({ params }) => params.page}
    />
  </>
);
