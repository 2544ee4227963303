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
import { canVerifyAddressLater, cardsOf, documentNames, hasBegun, type KycCard } from '../cardChain';
import { InfoBox } from '../components/InfoBox';
import { KYCHeading, VerifiedUI } from '../components/KYCHeading';
import { LoadFailed } from '../components/LoadFailed';
import { AddressDetailsAndInfo, BankDetailsAndInfo, PanDetailsAndInfo } from '../components/MethodDetails';
import { AddBankOptions, VerifyAddressOptions } from '../components/MethodOptions';
import { SecureInfo } from '../components/SecureInfo';
import { UploadPANOptions } from '../components/UploadPANOptions';
import { VerificationMethodHoc } from '../components/VerificationMethodHoc';
import type { BankForm } from '../useBankForm';
import { useKycLanding } from '../useKycLanding';

const PLACEHOLDER_STEPS: KycDocument[] = [
  { documentType: KYC_METHOD_MAPPING.LOADER },
  { documentType: KYC_METHOD_MAPPING.LOADER },
];
const ROUTES_WITHOUT_POSTPONE = ['PROFILE_PAGE', 'HAMBURGER_MENU'];

/** The KYC page, on which the player verifies their identity step by step. */
export function KYCAndAddressLanding({ route, navigation }: ScreenProps<'KycUpdate'>) {
  // A link may open this page, but not set its texts.
  const { extraRemark, documentType, typedBank, routeName = '' } = (!route.params?.linkRoute && route.params) || {};
  const { data, hasFailed, isRefreshing, refresh } = useKycLanding();
  const [isCompressing, setCompressing] = useState(false);
  const documents = data?.documents ?? PLACEHOLDER_STEPS;
  const canPostpone =
    data?.isKycVerified && canVerifyAddressLater(documents) && !ROUTES_WITHOUT_POSTPONE.includes(routeName);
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
            {data ? <Top data={data} /> : <TopPlaceholder />}
            <View style={styles.cards}>
              {cardsOf(documents).map((card, at) => (
                <VerificationMethodHoc key={card.step.documentType || `waiting ${at}`} card={card} order={at + 1}>
                  <Body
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
              <OpacitySurface onPress={navigation.goBack} style={styles.later}>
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

/** As high as the content that replaces it, so that the cards don't move. */
function TopPlaceholder() {
  const { isKycVerified, panStatus } = useSelector((state: PlatformState) => state.profileStore);
  // Until the PAN card is submitted, a note follows the heading.
  const heading = panStatus ? 54 : 118;
  return <Shimmer width="100%" height={normalize(isKycVerified ? 161 : heading)} style={styles.waiting} />;
}

function Top({ data: { documents, isKycVerified, headingCode } }: { data: KycLandingData }) {
  const template = useSelector((state: PlatformState) => state.splashStore.verifyMethodTitles);
  return (
    <>
      {isKycVerified ? <VerifiedUI /> : <KYCHeading code={headingCode} />}
      {!hasBegun(documents) && <InfoBox title={stringFormatting(String(template ?? ''), [documentNames(documents)])} />}
    </>
  );
}

interface BodyProps {
  card: KycCard;
  documents: KycDocument[];
  extraRemark?: string;
  typedBank?: BankForm;
  setCompressing: (isCompressing: boolean) => void;
}

/** The details of a step and the player's options. The remark is shown in only one of them. */
function Body({ card, documents, extraRemark, typedBank, setCompressing }: BodyProps) {
  const { step, document, showsDetails, showsOptions } = card;
  const remarks = { details: extraRemark, options: showsDetails ? undefined : extraRemark };
  if (step.documentType === KYC_METHOD_MAPPING.PAN) {
    return (
      <>
        {showsDetails && <PanDetailsAndInfo document={document} extraRemark={remarks.details} />}
        {showsOptions && (
          <UploadPANOptions
            status={step.status}
            addressStatus={documents.find((other) => isAddressStep(other.documentType))?.status}
            extraRemark={remarks.options}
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
        {showsDetails && <BankDetailsAndInfo document={document} extraRemark={remarks.details} />}
        {showsOptions && <AddBankOptions step={step} extraRemark={remarks.options} typed={typedBank} />}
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
  waiting: { borderRadius: normalize(12) },
  cards: { gap: normalize(16) },
  later: { alignItems: 'center', justifyContent: 'center', minHeight: 48 },
  link: { textDecorationLine: 'underline' },
});
