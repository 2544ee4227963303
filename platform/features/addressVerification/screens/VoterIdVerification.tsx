/*
 * Collects one photo for each side of a voter ID and submits them together. `useVoterUpload` owns
 * the files, the error and the progress, while this component decides which sheet is open.
 * Pressing a side opens its upload options, and a successful pick closes them again. The button
 * that submits becomes available once both sides have a file. Leaving with a photo chosen first
 * asks for confirmation.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Loader } from '@/platform/ui/Loader';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Screen } from '@/platform/ui/Screen';
import { TwoButtons } from '@/platform/ui/TwoButtons';
import { EncryptedAndSecure } from '../components/EncryptedAndSecure';
import { SideCard } from '../components/SideCard';
import { UploadVoterIdModal } from '../components/UploadVoterIdModal';
import { VoterGuidelinesModal } from '../components/VoterGuidelinesModal';
import { guidelinesToggled, sidePressed } from '../events';
import { returnToMethods } from '../leaveAddressFlow';
import { type PickSource, type Side, useVoterUpload } from '../useVoterUpload';

const text = textsOf('addressVerification');

/** Asks for photos of the front and back of the voter ID, and uploads them. The server reads the details from them. */
export function VoterIdVerification(props: ScreenProps<'VoterIdVerification'>) {
  const { navigation, route } = props;
  const { allEventParams, updatedKycFlow } = route.params;
  // `preparing` lists the sides that are still being worked on, so the two cards show their
  // progress independently. `isSubmitting` covers the whole screen with the loader instead.
  const { files, error, preparing, isSubmitting, eventParamsFor, pick, submit } = useVoterUpload(props);
  /** The open sheet: the upload options for one side, the guidelines, or the question whether to discard the photos. */
  const [sheet, setSheet] = useState<Side | 'guidelines' | 'discard'>();
  const close = () => setSheet(undefined);
  // The update function sees the sheet that is open when the pick ends, not when it began. If the
  // player starts a pick for the front and then opens the guidelines, `open` is "guidelines" and
  // stays. If `pick` resolves to a falsy value, the sheet isn't touched, so the player can choose
  // again.
  const pickFor = async (side: Side, source: PickSource) => {
    // A photo from the cloud may arrive after another sheet has been opened.
    if (await pick(side, source)) setSheet((open) => (open === side ? undefined : open));
  };
  // One photo is enough to ask first; without any, the screen closes at once. The navigator
  // disables the swipe gesture for this screen, which would otherwise bypass the question.
  const goBack = () => (files.front || files.back ? setSheet('discard') : navigation.goBack());
  // Opening and closing the guidelines both go through here, so that each is reported. `close`
  // reports nothing and is meant for the other sheets.
  const showGuidelines = (isShown: boolean) => {
    setSheet(isShown ? 'guidelines' : undefined);
    guidelinesToggled(isShown, allEventParams);
  };
  // The front comes first: with no photo, or with only the back, this is "front"; with only the
  // front it is "back". Undefined means that both are present, which the button below relies on.
  const nextSide = !files.front ? 'front' : !files.back ? 'back' : undefined;
  // Both cards share this function, so the highlight, the progress and the sheet that opens always
  // belong to the same `side`.
  const sideCard = (side: Side) => (
    <SideCard
      side={side}
      file={files[side]}
      isNext={nextSide === side}
      isPreparing={preparing.includes(side)}
      onPress={() => {
        // The sheet is identified by the side itself. The upload options below therefore know
        // which side they are for, and `pickFor` can tell whether its own sheet is still open.
        setSheet(side);
        sidePressed(eventParamsFor(side));
      }}
    />
  );
  // The button is busy only if both files are present and a side is still being prepared. While a
  // side is missing, it is disabled instead, even if a photo for that side is on its way.
  const footer = (
    <>
      <EncryptedAndSecure />
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.centred}>
        {text('byProceeding')}
      </TXText>
      <MainButton
        title="Confirm and Proceed"
        disabled={nextSide !== undefined}
        isBusy={preparing.length > 0 && nextSide === undefined}
        onPress={() => void submit()}
      />
    </>
  );
  // Since `sheet` holds a single value, two sheets can't be open together; opening one replaces
  // the other. In the question about discarding, the first button leaves through `returnToMethods`
  // rather than one step back, and the second only closes the sheet, so the photos remain.
  return (
    <>
      <Screen title="Upload Voter ID" onBack={goBack} footer={footer}>
        <View style={styles.card}>
          <View style={styles.sides}>
            {sideCard('front')}
            {sideCard('back')}
          </View>
          {error !== '' && (
            <View style={styles.row}>
              <Icon name="info-fill" size={normalize(16)} color={THEME.danger} />
              <TXText role="alert" type={fontType.BC_12} color={THEME.danger} style={styles.rest}>
                {error}
              </TXText>
            </View>
          )}
        </View>
        <OpacitySurface onPress={() => showGuidelines(true)} style={styles.link}>
          <Icon name="info" size={normalize(16)} color={THEME.accent} />
          <TXText type={fontType.BC_12} color={THEME.accent} style={styles.underlined}>
            {text('guidelinesTitle')}
          </TXText>
        </OpacitySurface>
      </Screen>
      <Loader isLoading={isSubmitting} />
      {(sheet === 'front' || sheet === 'back') && (
        <UploadVoterIdModal
          side={sheet}
          eventParams={eventParamsFor(sheet)}
          onPick={(source) => void pickFor(sheet, source)}
          onClose={close}
        />
      )}
      {sheet === 'guidelines' && <VoterGuidelinesModal onClose={() => showGuidelines(false)} />}
      {sheet === 'discard' && (
        <Sheet text={text('discardTitle')} onClose={close}>
          <TwoButtons
            first={{ title: text('exitBtn'), onPress: () => returnToMethods(updatedKycFlow) }}
            second={{ title: text('noExit'), onPress: close }}
          />
        </Sheet>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(16), padding: normalize(16) },
  sides: { flexDirection: 'row', gap: normalize(12) },
  row: { flexDirection: 'row', gap: normalize(8) },
  rest: { flex: 1 },
  centred: { textAlign: 'center' },
  link: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: normalize(6),
    minHeight: normalize(48),
  },
  underlined: { textDecorationLine: 'underline' },
});
