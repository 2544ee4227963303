/*
 * Shows the name and number read from a voter ID in editable fields, and the state in a locked
 * one. The route's parameters supply the first values, local state holds the edits, and saving
 * passes the result on to the status screen. Nothing is sent to the server from here. Afterwards
 * an event reports which fields the player changed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { detailsConfirmed } from '../events';

const text = textsOf('addressVerification');

/** Lets the player correct the details that the server has read from their voter ID, before they are verified. */
export function VerifyVoterDetails({ navigation, route }: ScreenProps<'VerifyVoterDetails'>) {
  // A name or number that could not be read becomes empty text, so the fields have a string from
  // the start and the later comparison works. The state gets no such default: it stays undefined
  // when passed on, and only its field replaces it with empty text.
  const { name: extractedName = '', voterId: extractedId = '', state: extractedState } = route.params;
  const { taskId, selectedState, allEventParams, mission, updatedKycFlow } = route.params;
  // The parameters only provide the initial values, so a rerender doesn't overwrite what the
  // player has typed.
  const [name, setName] = useState(extractedName);
  const [voterId, setVoterId] = useState(extractedId);
  // Both states are passed on because they may differ: `statusView` shows `extractedState` for a
  // mismatch or a banned state, but prefers `selectedState` for a verdict. It also needs
  // `fromVoterScreen`, a name, a state and a number to picture the voter ID instead of an
  // unreadable card.
  const save = () => {
    // The next screen sends these to the server. `taskId` identifies the uploaded photos.
    const confirmed = { fromVoterScreen: true, taskId, voterId, name, selectedState, extractedState };
    navigate(addressRoutes.ADDRESS_VERIFICATION_STATUS.mobileRoute, { ...confirmed, mission, updatedKycFlow });
    // An unchanged field leaves `false` in the list, which is filtered out below. If only the
    // number was corrected, `[false, 'id']` becomes `['id']`; without edits the list is empty.
    const edited = [name !== extractedName && 'name', voterId !== extractedId && 'id'];
    detailsConfirmed(
      edited.filter((field) => field !== false),
      allEventParams,
    );
  };
  // The button stays disabled while the name or the number is empty or consists of spaces only. A
  // missing state doesn't block it, since the player couldn't fill it in here.
  return (
    <Screen
      title=""
      onBack={navigation.goBack}
      footer={<MainButton title={text('saveVerify')} disabled={!name.trim() || !voterId.trim()} onPress={save} />}
    >
      <View style={styles.titles}>
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
          {text('cnfmDetails')}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {text('detailsInfo')}
        </TXText>
      </View>
      <View style={styles.card}>
        <TextField label="ELECTOR’S NAME" value={name} onChangeText={setName} autoCorrect={false} />
        <TextField
          label="VOTER ID NUMBER"
          value={voterId}
          onChangeText={setVoterId}
          autoCapitalize="characters"
          autoCorrect={false}
        />
        <TextField label="STATE" value={extractedState ?? ''} editable={false} style={styles.readOnly} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  titles: { gap: normalize(4) },
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(16), padding: normalize(16) },
  readOnly: { color: THEME.faintText },
});
