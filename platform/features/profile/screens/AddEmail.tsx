import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { googleSignIn } from '@/device/googleSignIn';
import { failureOf, isAccepted } from '@/platform/core/http/ApiCall';
import type { ApiResult, ServerEnvelope } from '@/platform/core/http/ApiResult';
import { hasScreen } from '@/platform/core/navigation';
import { addGoogleMail, resetStatusStatesAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { DelayedSpinner } from '@/platform/ui/DelayedSpinner';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';

const text = textsOf('addEmail');

/** Adds an e-mail address by signing in with Google, which proves that it belongs to the user. */
export function AddEmail({ route, navigation }: ScreenProps<'AddEmail'>) {
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const whenFocused = useWhenFocused();
  const returnTo = route.params?.returnToFlow;

  const handleResult = (result: ApiResult) => {
    // Clears the store's copy of the result, which this screen doesn't need.
    TorvexPlatform.getStoreInstance()?.dispatch(resetStatusStatesAction());
    const isLinked = isAccepted(result as ApiResult<ServerEnvelope>);
    // If the call failed, disconnects the Google account from the app again.
    if (!result.success) void googleSignIn.forget();
    if (!isMounted.current) return;
    setBusy(false);
    showToastMessage(isLinked ? text('added') : failureOf(result as ApiResult<ServerEnvelope>));
    const nextScreen = returnTo && hasScreen(returnTo) ? (returnTo as 'MyProfile') : 'MyProfile';
    // `merge`: a screen that is still open keeps its parameters, such as the profile's `onPressPlayGame`.
    if (isLinked) whenFocused(() => navigation.popTo(nextScreen, undefined, { merge: true }));
  };
  const linkAccount = async () => {
    setBusy(true);
    const googleAuthToken = await googleSignIn.signIn(TorvexPlatform.getGoogleSerivesClientId() ?? '');
    if (!isMounted.current) return;
    if (googleAuthToken) TorvexPlatform.getStoreInstance()?.dispatch(addGoogleMail({ googleAuthToken }, handleResult));
    else setBusy(false);
  };
  return (
    <Screen title={languagesJson.getValue('headerTitle', 'addEmail')} onBack={navigation.goBack}>
      <TXText type={fontType.BC_14}>{text('linkEmailFullMessage')}</TXText>
      <OpacitySurface aria-busy={isBusy} disabled={isBusy} onPress={() => void linkAccount()} style={styles.button}>
        {isBusy ? (
          <DelayedSpinner />
        ) : (
          <Icon name="envelope-simple" size={normalize(20)} color={THEME.onWhite.accent} />
        )}
        <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text}>
          {text('linkAccount')}
        </TXText>
      </OpacitySurface>
    </Screen>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    justifyContent: 'center',
    marginTop: normalize(12),
    minHeight: normalize(48),
  },
});
