import { useState } from 'react';
import { replace } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { MainButton } from '@/platform/ui/MainButton';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { isInstantDocument } from './documents';
import { InstantCard } from './InstantCard';
import { useInstantCheck } from './useInstantCheck';

const text = textsOf('instantAddressVerification');

/** The screen of the instant address check: the player selects a document and enters its number. */
export function InstantVerificationMethods(props: ScreenProps<'InstantVerificationMethods'>) {
  const form = useInstantCheck(props);
  const { isLoading, methods, retry, isStuck, canSubmit, isSubmitting } = form;
  const [isTermsOpen, setTermsOpen] = useState(false);
  // Takes this screen's place, so that the player returns from there to where the check began.
  const openDocuments = () => replace(addressRoutes.ADDRESS_VERIFICATION.mobileRoute);
  const footer = (
    <>
      {isStuck && <MainButton title={text('otherWay')} isQuiet onPress={openDocuments} />}
      {methods && (
        <MainButton
          title={text('buttonText')}
          disabled={!canSubmit}
          isBusy={isSubmitting}
          onPress={() => void form.submit()}
        />
      )}
    </>
  );
  return (
    <>
      <Screen title={text('header')} onBack={props.navigation.goBack} footer={!isLoading && footer}>
        {isLoading && (
          <>
            {/* As high as the line above the documents, so that they appear in place. */}
            <Shimmer width={normalize(180)} height={normalize(21)} style={placeholderStyle} />
            {[1, 2, 3].map((row) => (
              <Shimmer key={row} width="100%" height={normalize(68)} style={placeholderStyle} />
            ))}
          </>
        )}
        {!isLoading && !methods && (
          <ApiFailed title={text('errorMessage').trim()} retryTitle={text('tryAgain').trim()} onRetry={retry} />
        )}
        {methods && (
          <>
            <TXText type={fontType.BC_14} weight={FONTS.medium}>
              {text('selectMethodText')}
            </TXText>
            {methods.verificationMethods.map(({ documentType, ...method }) =>
              isInstantDocument(documentType) ? (
                <InstantCard
                  key={documentType}
                  type={documentType}
                  method={method}
                  // `methods` also contains the notes on unavailable and unreliable methods.
                  notes={methods}
                  form={form}
                  onLearnMore={() => setTermsOpen(true)}
                />
              ) : null,
            )}
          </>
        )}
      </Screen>
      {isTermsOpen && (
        <Sheet title={text('TnC')} onClose={() => setTermsOpen(false)}>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {text('aadhaarConsent')}
          </TXText>
        </Sheet>
      )}
    </>
  );
}

const placeholderStyle = { borderRadius: normalize(16) };
