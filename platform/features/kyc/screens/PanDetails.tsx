import { COLORS } from '@/platform/core/identity/COLORS';
import { formatDate, parseServerDate } from '@/platform/core/identity/identityRules';
import { REASON_CODE } from '@/platform/core/identity/kycSteps';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { MainButton } from '@/platform/ui/MainButton';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Screen } from '@/platform/ui/Screen';
import { DocumentUploadProgress } from '../components/DocumentUploadProgress';
import { ExitModal } from '../components/ExitModal';
import { FilesEncryptedInfo } from '../components/FilesEncryptedInfo';
import { InfoBox } from '../components/InfoBox';
import { KycFormField } from '../components/KycFormField';
import { SecureInfo } from '../components/SecureInfo';
import { GetUploadedFile, RetakeButton } from '../components/UploadedFile';
import { usePanForm } from '../usePanForm';

const TOO_YOUNG = 'You need to be at least 18 years old to play cash games.';
const NOT_READ = 'We could not read all details. Fill them in as on your PAN card.';
const ERROR_COLORS = { color: COLORS.bittersweet, backgroundColor: COLORS.bittersweet10 };

/** Shows what was read from the PAN card, for the player to correct and confirm. */
export function PanDetails({ route }: ScreenProps<'PanDetails'>) {
  const { document, statusDocuments, message, reasonCode } = route.params;
  const pan = usePanForm(route.params);
  const { form, fieldToConfirm, progress, typeInto, answerConfirmation } = pan;
  if (progress) {
    return (
      <DocumentUploadProgress
        withScannerAnimation
        image="ic_document_loading"
        title={progress.isSlow ? 'This is taking longer than expected' : 'Verifying your PAN card..'}
        subtitle={progress.isSlow ? 'Kindly wait while we verify your PAN' : undefined}
      />
    );
  }
  const dateOfBirth = parseServerDate(form.dob);
  const isBusiness = reasonCode === REASON_CODE.BUSINESS_PAN;
  const button = isBusiness ? (
    <RetakeButton document={document} statusDocuments={statusDocuments} />
  ) : (
    <MainButton title="Verify PAN Card" disabled={!pan.canSubmit} onPress={pan.submit} />
  );
  return (
    <>
      <Screen title="Confirm PAN Details" onBack={pan.goBack} headerEnd={<SecureInfo />} footer={button}>
        <GetUploadedFile document={document} />
        {pan.isPartlyRead && <InfoBox title={message || NOT_READ} />}
        {isBusiness && (
          <InfoBox isError title="This PAN card belongs to a business. Please upload your own." {...ERROR_COLORS} />
        )}
        {pan.failure !== '' && (
          <>
            <InfoBox isError title={pan.failure} {...ERROR_COLORS} />
            {/* The fault may be the picture's, or the upload may have expired. */}
            <RetakeButton isQuiet document={document} statusDocuments={statusDocuments} />
          </>
        )}
        <KycFormField
          labelText="Name"
          placeholderText="Enter full name"
          inputValue={form.name}
          setText={typeInto('name')}
          showClearButton
          validationText="As on your PAN card."
        />
        <KycFormField
          labelText="PAN Number"
          placeholderText="eg. ABCDE1234F"
          inputValue={form.documentNumber}
          setText={typeInto('documentNumber')}
          showClearButton
          // A keyboard without word suggestions.
          input={{ keyboardType: 'visible-password', autoCapitalize: 'characters' }}
          isWrong={pan.isNumberWrong}
          validationText={pan.isNumberWrong ? 'Invalid PAN Number' : undefined}
        />
        <KycFormField
          dobField
          labelText="Date of Birth"
          placeholderText="DD/MM/YYYY"
          inputValue={form.dob}
          setText={typeInto('dob')}
          isWrong={pan.isMinor}
          validationText={pan.isMinor ? TOO_YOUNG : undefined}
        />
        <FilesEncryptedInfo />
      </Screen>
      {fieldToConfirm && (
        <Sheet
          // Each question opens its own sheet: a double tap must not answer both.
          key={fieldToConfirm}
          title={fieldToConfirm === 'PAN' ? 'Is this your PAN number?' : 'Is this your date of birth?'}
          main={{ title: 'Confirm', onPress: () => answerConfirmation('Confirm') }}
          second={{ title: 'Edit', onPress: () => answerConfirmation('Edit') }}
          onClose={() => answerConfirmation('Edit')}
        >
          <TXText type={fontType.BC_22} weight={FONTS.semiBold} style={{ textAlign: 'center' }}>
            {fieldToConfirm === 'PAN' ? form.documentNumber : dateOfBirth && formatDate(dateOfBirth)}
          </TXText>
        </Sheet>
      )}
      {pan.isLeaving && <ExitModal onClose={pan.stay} />}
    </>
  );
}
