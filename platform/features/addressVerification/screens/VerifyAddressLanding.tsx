/*
 * Lets the player pick a document for address verification and leads on to the selection of a
 * state. The exported component only decides when to start anew, which it does by giving the inner
 * one a new key. The inner component takes its data from `useAddressLanding` and shows a loader,
 * placeholders or the methods, depending on how much has arrived. Choosing a method hands the
 * document type, the mission and the event parameters to the next screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOCUMENT_TYPE, isAddressDocument } from '@/platform/core/identity/addressDocuments';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes, KycRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { PromotionalBar } from '@/platform/ui/PromotionalBar';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { VerificationLoader } from '@/platform/ui/VerificationLoader';
import { LoaderIcon } from '../components/LoaderIcon';
import { VerifyDocumentPromptModal } from '../components/VerifyDocumentPromptModal';
import { VerifyMethod } from '../components/VerifyMethod';
import { methodChosen } from '../events';
import { useAddressLanding } from '../useAddressLanding';

const text = textsOf('addressVerification');

/**
 * Where address verification begins, if not on the KYC page: the player chooses an Aadhaar card or a voter ID. Starts
 * anew if a link opens it again, because the result may have changed, but not if the player returns to try again.
 */
export function VerifyAddressLanding(props: ScreenProps<'AddressVerification'>) {
  const { params } = props.route;
  // Holds the parameters that the current visit began with, and a count that serves as the key of
  // `Landing`.
  const [visit, setVisit] = useState({ params, number: 0 });
  // Parameters are compared by identity, so an ordinary rerender with the same object changes
  // nothing. With a new object, `number` goes from 0 to 1, for example. Setting state during
  // rendering makes React render again at once. That ends after one extra pass, because the stored
  // object then equals `params`; leaving it out of the update would cause an endless loop.
  if (visit.params !== params && !params?.fromAddressVerification) setVisit({ params, number: visit.number + 1 });
  // A changed key makes React unmount the old `Landing` and mount a new one, so its state and that
  // of its hook start afresh. With `fromAddressVerification` the key stays, and `Landing` merely
  // receives the new props.
  return <Landing key={visit.number} {...props} />;
}

function Landing(props: ScreenProps<'AddressVerification'>) {
  const { navigation } = props;
  // `isLoadingStatus` and `methods` are separate stages: the status may be settled while `methods`
  // is still undefined.
  const { pageName, kycVerified, mission, methods, mustWaitForPan, isLoadingStatus, refresh } =
    useAddressLanding(props);
  // `type` is the key in `DOCUMENT_TYPE`, while the next screen gets the value under that key. The
  // same `allEventParams` object goes to that screen and to the event, so both carry the same
  // mode, page and KYC state.
  const startWith = (type: keyof typeof DOCUMENT_TYPE) => {
    const source = DOCUMENT_TYPE[type];
    const allEventParams = { mode: source.toLowerCase(), page: pageName, kycVerified };
    navigate(addressRoutes.STATE_SELECTION.mobileRoute, { source, mission, allEventParams });
    methodChosen(allEventParams);
  };
  // Two placeholder rows stand in only while `methods` is undefined; an empty list draws no rows.
  // Entries whose type isn't an address document are skipped. The PAN prompt is a sibling of
  // `Screen`, so it can appear during either loading stage, and closing it leaves the landing
  // screen too.
  return (
    <>
      <Screen title={text('title')} onBack={navigation.goBack} hasOwnScroll={isLoadingStatus} refresh={refresh}>
        {isLoadingStatus ? (
          <VerificationLoader isUnderHeader />
        ) : (
          <>
            <LoaderIcon uri={mission ? CdnImages.rewardIdCard : CdnImages.locationIdCard} />
            <View style={styles.titles}>
              <View role="heading">
                <TextWithLogo
                  text={mission ? mission.mName : text('methods')}
                  type={fontType.BC_16}
                  weight={FONTS.semiBold}
                  textStyle={styles.text}
                />
              </View>
              <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.text}>
                {/* "info" also gives the store's rules as the reason. */}
                {text(isPaidPlaystoreFlavour() ? 'info' : 'info1')}
              </TXText>
            </View>
            {methods
              ? methods.map(({ documentType, ...method }) =>
                  isAddressDocument(documentType) ? (
                    <VerifyMethod
                      key={documentType}
                      type={documentType}
                      method={method}
                      onPress={() => startWith(documentType)}
                    />
                  ) : null,
                )
              : [1, 2].map((row) => (
                  <Shimmer key={row} width="100%" height={normalize(76)} style={styles.placeholder} />
                ))}
            <View style={styles.foot}>
              <PromotionalBar />
            </View>
          </>
        )}
      </Screen>
      {mustWaitForPan && (
        <VerifyDocumentPromptModal
          title="PAN verification in progress"
          subtitle="Please come back once your PAN is verified."
          // Opened by the button "Take Me There".
          route={KycRoutes.KYC_UPDATE.mobileRoute}
          onClose={navigation.goBack}
        />
      )}
    </>
  );
}

/**
 * `foot` takes up the height that is left over and aligns its content to the end, which keeps the
 * bar below the methods and as low as the space allows.
 */
const styles = StyleSheet.create({
  titles: { gap: normalize(4), marginBottom: normalize(8) },
  text: { textAlign: 'center' },
  placeholder: { borderRadius: normalize(16) },
  foot: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: normalize(12) },
});
