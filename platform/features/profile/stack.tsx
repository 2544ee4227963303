import { ProfileRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MyProfile = lazyScreen(async () => (await import('./screens/MyProfile')).MyProfile);
const UpdateProfile = lazyScreen(async () => (await import('./screens/UpdateProfile')).UpdateProfile);
const AddEmail = lazyScreen(async () => (await import('./screens/AddEmail')).AddEmail);
const LanguageSelection = lazyScreen(async () => (await import('./screens/LanguageSelection')).LanguageSelection);

export const getProfileStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={ProfileRoutes.MY_PROFILE.mobileRoute} component={MyProfile} />
    <Screen name={ProfileRoutes.UPDATE_PROFILE.mobileRoute} component={UpdateProfile} />
    <Screen name={ProfileRoutes.ADD_MAIL.mobileRoute} component={AddEmail} />
    <Screen name={ProfileRoutes.LANGUAGE_CHANGE.mobileRoute} component={LanguageSelection} />
  </>
);
