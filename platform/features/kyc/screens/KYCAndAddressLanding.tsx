import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isAddressStep, KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { Loader } from '@/platform/ui/Loader';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import type { KycDocument, KycLandingData } from '../calls';
import { InfoBox } from '../components/InfoBox';
import { KYCHeading, VerifiedUI } from '../components/KYCHeading';
import { LoadFailed } from '../components/LoadFailed';
import { AddressDetailsAndInfo, BankDetailsAndInfo, PanDetailsAndInfo } from '../components/MethodDetails';
import { AddBankOptions, VerifyAddressOptions } from '../components/MethodOptions';
import { SecureInfo } from '../components/SecureInfo';
import { UploadPANOptions } from '../components/UploadPANOptions';
import { VerificationMethodHoc } from '../components/VerificationMethodHoc';
import { canVerifyAddressLater, cardsOf, documentNames, type KycCard, needsNameNote } from '../kycCards';
import type { BankForm } from '../useBankForm';
import { useKycLanding } from '../useKycLanding';

const PLACEHOLDER_STEPS: KycDocument[] = [
  { documentType: KYC_METHOD_MAPPING.LOADER },
  { documentType: KYC_METHOD_MAPPING.LOADER },
];
/**
 * From here, players open KYC without being asked to, so there is nothing to postpone. Each step returns to this page
 * without the route's name: after one, these players can postpone the address too.
 */
const VOLUNTARY_ROUTES = ['PROFILE_PAGE', 'HAMBURGER_MENU'];

/** The KYC page, on which the player verifies their identity step by step. */
export function KYCAndAddressLanding({ route, navigation }: ScreenProps<'KycUpdate'>) {
  // A link may open this page, but not set its texts, as anyone can create a link.
  const params = route.params?.linkRoute ? undefined : route.params;
  const { extraRemark, documentType, typedBank, routeName = '' } = params ?? {};
  const { data, hasFailed, isRefreshing, refresh } = useKycLanding();
  const [isCompressing, setCompressing] = useState(false);
  const documents = data?.documents ?? PLACEHOLDER_STEPS;
  const canPostpone = data?.isKycVerified && canVerifyAddressLater(documents) && !VOLUNTARY_ROUTES.includes(routeName);
  return (
    <>
      <Screen
        title="KYC Verification"
        onBack={navigation.goBack}
        headerEnd={<SecureInfo />}
        refresh={{ isRunning: isRefreshing, start: refresh }}
      >
        {hasFailed ? (
          <LoadFailed isBusy={!data && isRefreshing} onRetry={refresh} />
        ) : (
          <>
            {data ? <Heading data={data} /> : <HeadingPlaceholder />}
            <View style={styles.cards}>
              {cardsOf(documents).map((card, index) => (
                <VerificationMethodHoc
                  key={card.step.documentType || `placeholder ${index}`}
                  card={card}
                  stepNumber={index + 1}
                >
                  <StepContent
                    card={card}
                    documents={documents}
                    extraRemark={documentType === card.step.documentType ? extraRemark : undefined}
                    typedBank={typedBank}
                    setCompressing={setCompressing}
                  />
                </VerificationMethodHoc>
              ))}
            </View>
            {canPostpone && (
              <OpacitySurface onPress={navigation.goBack} style={styles.laterButton}>
                <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.link}>
                  I’ll verify address later
                </TXText>
              </OpacitySurface>
            )}
          </>
        )}
      </Screen>
      <Loader isLoading={isCompressing} />
    </>
  );
}

/** As high as the heading that replaces it, so that the cards don't move. */
function HeadingPlaceholder() {
  const { isKycVerified, panStatus } = useSelector((state: PlatformState) => state.profileStore);
  // Until the PAN card is submitted, a note follows the heading.
  const unverifiedHeight = panStatus ? 54 : 118;
  const height = isKycVerified ? 161 : unverifiedHeight;
  return <Shimmer width="100%" height={normalize(height)} style={styles.placeholder} />;
}

function Heading({ data: { documents, isKycVerified, headingCode } }: { data: KycLandingData }) {
  const noteTemplate = useSelector((state: PlatformState) => state.splashStore.verifyMethodTitles);
  return (
    <>
      {isKycVerified ? <VerifiedUI /> : <KYCHeading code={headingCode} />}
      {needsNameNote(documents) && (
        <InfoBox title={stringFormatting(String(noteTemplate ?? ''), [documentNames(documents)])} />
      )}
    </>
  );
}

interface StepContentProps {
  card: KycCard;
  documents: KycDocument[];
  extraRemark?: string;
  typedBank?: BankForm;
  setCompressing: (isCompressing: boolean) => void;
}

function StepContent({ card, documents, extraRemark, typedBank, setCompressing }: StepContentProps) {
  const { step, document, showsDetails, showsOptions } = card;
  // The remark is shown with the details or, if there are none, above the buttons.
  const remarkAboveOptions = showsDetails ? undefined : extraRemark;
  if (step.documentType === KYC_METHOD_MAPPING.PAN) {
    return (
      <>
        {showsDetails && <PanDetailsAndInfo document={document} extraRemark={extraRemark} />}
        {showsOptions && (
          <UploadPANOptions
            status={step.status}
            addressStatus={documents.find((other) => isAddressStep(other.documentType))?.status}
            extraRemark={remarkAboveOptions}
            statusDocuments={documents}
            setCompressing={setCompressing}
          />
        )}
      </>
    );
  }
  if (step.documentType === KYC_METHOD_MAPPING.BANK) {
    return (
      <>
        {showsDetails && <BankDetailsAndInfo document={document} extraRemark={extraRemark} />}
        {showsOptions && <AddBankOptions step={step} extraRemark={remarkAboveOptions} typed={typedBank} />}
      </>
    );
  }
  if (!isAddressStep(step.documentType)) return null;
  return (
    <>
      {showsDetails && <AddressDetailsAndInfo document={document} />}
      {showsOptions && <VerifyAddressOptions step={step} />}
    </>
  );
}

const styles = StyleSheet.create({
  placeholder: { borderRadius: normalize(12) },
  cards: { gap: normalize(16) },
  laterButton: { alignItems: 'center', justifyContent: 'center', minHeight: 48 },
  link: { textDecorationLine: 'underline' },
});
