import { type ReactNode, useEffect } from 'react';
import { actionCreator, PlatformComponent } from '@/platform';
import { sendAction } from '@/src/core/sendAction';
import { useShallowSelector } from '@/src/core/store';
import { Text } from '@/src/ui/Text';

/** Wraps the gallery's sections that need a signed-in user. Without one, a text asks to sign in instead. */
export function SignedIn({ children }: { children: ReactNode }) {
  const isSignedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  // Restores the session if the user has signed in to the app in this browser.
  useEffect(() => void sendAction(actionCreator.authActions.startSession), []);
  if (!isSignedIn) return <Text>Sign in to the app first, then load this page again.</Text>;
  return (
    <>
      {children}
      {/* Renders the platform's dialogs. */}
      <PlatformComponent />
    </>
  );
}
