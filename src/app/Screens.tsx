import type { EventArg, NavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { AboveKeyboard } from '@/device/AboveKeyboard';
import { onMessages, shownMessages } from '@/device/messages';
import { inBrowser } from '@/device/system';
import {
  ChangeGuard,
  DoubleTapGuard,
  ErrorBoundary,
  getAppUpdateStack,
  getLoginStack,
  holdStoreUpdate,
  lazyComponent,
  PlatformRoutes,
  type Routes,
  useLanguage,
  useMayInterrupt,
} from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { isInMatch, isTable } from '@/src/core/matchRoutes';
import { useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { nextRoundOf } from '@/src/gameTable/result/rounds';
import { allRoutes } from './allRoutes';
import { InternetCheckToast } from './connectivity/InternetCheckToast';
import { isMatchAhead } from './isMatchAhead';
import { useOffersInLanguage } from './useOffersInLanguage';

const Stack = createNativeStackNavigator<Routes>();

// `isDeferred`: loads after the first screen. `isAtStart`: doesn't wait for the texts that are not needed at the start.
const GlobalComponents = lazyComponent(
  async () => (await import('./GlobalComponents')).default,
  () => null,
  { isAtStart: true, isDeferred: true },
);

/** The only stack navigator, with the screens for the current sign-in state, and everything that runs beside them. */
export function Screens({ hasMandatoryUpdate }: { hasMandatoryUpdate: boolean }) {
  const isUserLoggedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  const [screenName, setScreenName] = useState('');
  const [routeKey, setRouteKey] = useState('');
  // Rerenders on a language change: screens look up their texts while rendering.
  const language = useLanguage();
  useOffersInLanguage(language);
  const onState = ({ data: { state } }: EventArg<'state', false, { state: NavigationState }>) => {
    const { name = '', key = '' } = state.routes[state.index] ?? {};
    setScreenName(name);
    setRouteKey(key);
    uiEventBus.emit(EM_UI_EVENTS.SCREEN_CHANGE, { screen: name, isGameTable: isTable(name) });
  };
  const isAwaitingRound = useShallowSelector(
    (state) => state.gameTable.endGameScreenVisible && nextRoundOf(state) !== undefined,
  );
  // A mandatory update replaces all screens, but must not interrupt a payment or a match, nor the wait for one. That
  // includes a match that was running when the app was closed, so wait until that would be open again.
  const [isMatchRestored, setIsMatchRestored] = useState(false);
  const isWaitingForMatch = useShallowSelector(isMatchAhead) || !isMatchRestored;
  const mayInterrupt = useMayInterrupt() && screenName !== PlatformRoutes.ADD_CASH.mobileRoute && !isWaitingForMatch;
  const [isUpdateForced, setIsUpdateForced] = useState(false);
  if (hasMandatoryUpdate && mayInterrupt && !isUpdateForced) setIsUpdateForced(true);
  useEffect(() => holdStoreUpdate(isWaitingForMatch), [isWaitingForMatch]);
  const signedInScreens = isUpdateForced ? getAppUpdateStack : allRoutes;
  // Until an alert is answered, screen readers and the keyboard (`inert`) can't reach what it covers.
  const hasAlert = useSyncExternalStore(onMessages, () => shownMessages().alerts.length > 0);
  return (
    <View collapsable={false} style={styles.page} aria-hidden={hasAlert} {...(inBrowser && { inert: hasAlert })}>
      <Stack.Navigator
        key={language}
        screenOptions={{ headerShown: false }}
        screenListeners={{ state: onState }}
        screenLayout={({ children }) => <ErrorBoundary>{children}</ErrorBoundary>}
      >
        {isUserLoggedIn ? signedInScreens(Stack) : getLoginStack(Stack)}
      </Stack.Navigator>
      {/*
       * The second tap of a double tap must not press anything on the screen that the first one has opened. The first
       * screen needs the guard, too: while the splash screen fades, players can't see yet what they tap.
       */}
      <DoubleTapGuard key={screenName} atLastTap />
      {/* Another language mounts all screens again. If its texts load late, the player may be tapping in the lobby. */}
      <ChangeGuard value={language} />
      {/* Tables and the search have their own network notices, but not the wait for a tournament's next round. */}
      {(!isInMatch(screenName) || isAwaitingRound) && (
        <AboveKeyboard>
          <InternetCheckToast routeKey={routeKey} />
        </AboveKeyboard>
      )}
      <GlobalComponents onMatchRestored={setIsMatchRestored} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
