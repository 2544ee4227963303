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
import { useInFront } from '@/platform/ui/useInFront';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { nameRefusal } from '../nameRefusal';

/** The player chooses the name that others see. */
export function UpdateProfile({ navigation }: ScreenProps<'UpdateProfile'>) {
  const { displayName = '' } = useProfileStore();
  // After a link the screen is there before the player's name.
  const [typed, setTyped] = useState<string>();
  const name = typed ?? displayName;
  const [refusal, setRefusal] = useState('');
  const [isBusy, setBusy] = useState(false);
  const isOpen = useIsOpen();
  const inFront = useInFront();
  const title = languagesJson.getValue('headerTitle', 'updateProfile');

  const finish = (result: ApiResult) => {
    if (!isOpen.current) return;
    setBusy(false);
    const isUpdated = isAccepted(result as ApiResult<ServerEnvelope>);
    showMessageHandler({
      title: isUpdated
        ? languagesJson.getValue('profileNew', 'profileUpdateSuccess')
        : failureOf(result as ApiResult<ServerEnvelope>),
      duration: snackbarMessageLength.LENGT_SHORT,
      bgColor: isUpdated ? COLORS.contestGreen : COLORS.contestRed,
    });
    if (isUpdated) inFront(navigation.goBack);
  };
  const isUnchanged = name === '' || name === displayName;
  const submit = () => {
    // Enter sends too.
    if (isUnchanged || isBusy) return;
    const reason = nameRefusal(name);
    setRefusal(reason);
    if (reason) return;
    setBusy(true);
    TorvexPlatform.getStoreInstance()?.dispatch(updateProfileDataAction({ displayName: name }, finish));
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
            setRefusal('');
            setTyped(text);
          }}
          error={refusal.trim()}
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
