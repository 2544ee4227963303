import { useEffect } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { onBackKey } from '@/device/backKey';
import { Messages } from '@/device/Messages';
import {
  ApiCall,
  actionCreator,
  COLORS,
  exitAlert,
  FONTS,
  fontType,
  languagesJson,
  normalize,
  showToastMessage,
  TXText,
  useAppFonts,
  useLanguage,
} from '@/platform';
import { APP_NAME, BASE_URL } from './environment';
import { SignedInView } from './SignedInView';
import { store, useShallowSelector } from './store';

async function start() {
  const result = await ApiCall.get({ url: `${BASE_URL}api/user/session` });
  if (!result.success) showToastMessage(result.errorMessage);
}

export function MyApp() {
  const isReady = useAppFonts();
  useEffect(() => void store.dispatch(actionCreator.authActions.startSession()), []);
  if (!isReady) return null;
  return (
    <Provider store={store}>
      <FirstView />
    </Provider>
  );
}

function FirstView() {
  const language = useLanguage();
  const isUserLoggedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  return (
    <>
      {isUserLoggedIn ? <SignedInView key={language} /> : <StartView key={language} />}
      <Messages />
    </>
  );
}

function StartView() {
  useEffect(
    () =>
      onBackKey(() => {
        exitAlert();
        return true;
      }),
    [],
  );
  return (
    <View style={styles.page}>
      <Image source={require('@/assets/icon.png')} style={styles.logo} />
      <TXText role="heading" type={fontType.BC_26} weight={FONTS.semiBold}>
        {APP_NAME}
      </TXText>
      <Pressable role="button" style={styles.button} onPress={() => void start()}>
        <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
          {languagesJson.getValue('login', 'getStarted')}
        </TXText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, gap: normalize(12), justifyContent: 'center' },
  logo: { borderRadius: normalize(28), height: normalize(112), width: normalize(112) },
  button: {
    backgroundColor: COLORS.green1,
    borderRadius: normalize(24),
    marginTop: normalize(24),
    paddingHorizontal: normalize(40),
    paddingVertical: normalize(12),
  },
});
