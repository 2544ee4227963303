import { DarkTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { onBackKey } from '@/device/backKey';
import { COLORS, exitAlert, getNavigation, PlatformComponent, Trouble } from '@/platform';
import { navigationRef } from '@/src/core/navigation';
import { useShallowSelector } from '@/src/core/store';
import { followLinks, unfollowLinks } from './deepLinks/DeeplinkHandler';
import { onNavigationChange } from './onNavigationChange';
import { onUnhandledAction } from './openHomeTab';
import { Screens } from './Screens';
import { startForUser } from './startForUser';
import { startRecord } from './startRecord';
import { startServices } from './startServices';
import { useFirstScreen } from './useFirstScreen';

// Registered first, so asked last: when nothing else wanted the press.
onBackKey(() => {
  const navigation = getNavigation();
  if (navigation?.canGoBack()) navigation.goBack();
  else exitAlert();
  return true;
});

const THEME = { ...DarkTheme, colors: { ...DarkTheme.colors, background: COLORS.BG } };

function onReady() {
  onNavigationChange();
  followLinks();
}

/** Between the providers and the screens. */
export function AppContainer() {
  const isUserLoggedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  const [isNotificationAsked, setIsNotificationAsked] = useState(false);
  const [hasMandatoryUpdate, setHasMandatoryUpdate] = useState(false);
  const firstScreen = useFirstScreen(isNotificationAsked);
  useEffect(() => startServices(), []);
  useEffect(() => startRecord.ended, []);
  useEffect(() => unfollowLinks, []);
  useEffect(() => {
    if (isUserLoggedIn) startForUser();
  }, [isUserLoggedIn]);

  const onNotificationAsked = () => {
    startRecord.mark('notification_permission_responded');
    setIsNotificationAsked(true);
  };
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={THEME}
      documentTitle={{ enabled: false }}
      onReady={onReady}
      onStateChange={onNavigationChange}
      onUnhandledAction={onUnhandledAction}
    >
      <PlatformComponent
        notificationPermissionAsked={onNotificationAsked}
        onHasMandatoryUpdate={() => setHasMandatoryUpdate(true)}
      />
      {firstScreen.state === 'open' && <Screens hasMandatoryUpdate={hasMandatoryUpdate} />}
      {firstScreen.state === 'trouble' && <Trouble isBusy={firstScreen.isBusy} onRetry={firstScreen.retry} />}
    </NavigationContainer>
  );
}
