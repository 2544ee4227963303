import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { failureOf, isAccepted } from '@/platform/core/http/ApiCall';
import type { ApiResult, ServerEnvelope } from '@/platform/core/http/ApiResult';
import { updateProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useProfileStore } from '@/platform/core/store/platformState';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { showMessageHandler, snackbarMessageLength } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { LabelInput } from '@/platform/ui/fields/LabelInput';
import { MainButton } from '@/platform/ui/MainButton';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { Screen } from '@/platform/ui/Screen';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { nameError } from '../nameError';

/** Lets the player choose the name that others see. */
export function UpdateProfile({ navigation }: ScreenProps<'UpdateProfile'>) {
  const { displayName = '' } = useProfileStore();
  // Undefined until the player types. Until then, the field shows the current name, which may still be loading.
  const [typedName, setTypedName] = useState<string>();
  const name = typedName ?? displayName;
  const [errorText, setErrorText] = useState('');
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const whenFocused = useWhenFocused();
  const title = languagesJson.getValue('headerTitle', 'updateProfile');

  const handleResult = (result: ApiResult) => {
    if (!isMounted.current) return;
    setBusy(false);
    const isUpdated = isAccepted(result as ApiResult<ServerEnvelope>);
    showMessageHandler({
      title: isUpdated
        ? languagesJson.getValue('profileNew', 'profileUpdateSuccess')
        : failureOf(result as ApiResult<ServerEnvelope>),
      duration: snackbarMessageLength.LENGT_SHORT,
      bgColor: isUpdated ? COLORS.contestGreen : COLORS.contestRed,
    });
    if (isUpdated) whenFocused(navigation.goBack);
  };
  const isUnchanged = name === '' || name === displayName;
  const submit = () => {
    // The Enter key submits as well, even if the button is disabled.
    if (isUnchanged || isBusy) return;
    // Many keyboards add a space after a suggested word.
    const newName = name.trim();
    // Some of the texts end with a space.
    const newError = nameError(newName).trim();
    setErrorText(newError);
    if (newError) return;
    setBusy(true);
    TorvexPlatform.getStoreInstance()?.dispatch(updateProfileDataAction({ displayName: newName }, handleResult));
  };
  return (
    <Screen title={languagesJson.getValue('headerTitle', 'editProfile')} onBack={navigation.goBack}>
      <View style={styles.card}>
        <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} color={THEME.onWhite.text}>
          {title}
        </TXText>
        <LabelInput
          label={languagesJson.getValue('personalDetails', 'name')}
          hint={languagesJson.getValue('withdrawCash', 'namePlaceholder')}
          start={<MoreIcon name="user" size={normalize(16)} color={THEME.onWhite.supportingText} />}
          value={name}
          handleTextChange={(text) => {
            setErrorText('');
            setTypedName(text);
          }}
          error={errorText}
          inputProps={{ autoCapitalize: 'none', autoCorrect: false, onSubmitEditing: submit }}
        />
        <MainButton onWhite title={title} disabled={isUnchanged} isBusy={isBusy} onPress={submit} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    gap: normalize(12),
    padding: normalize(16),
  },
});
