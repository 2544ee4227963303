import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { gone } from '@/device/gone';
import { dismissKeyboard } from '@/device/keyboard';
import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useKeyboardShown } from '@/platform/ui/useKeyboardShown';
import { ErrorComponent } from '../components/ErrorComponent';
import { MessagePopUp } from '../components/MessagePopUp';
import { SafetyBadge } from '../components/SafetyBadge';
import { StepScreen } from '../components/StepScreen';
import { VerifyDuplicateUserMini } from '../components/VerifyDuplicateUserMini';
import { amountStepOpened, customAmountEntered } from '../events';
import type { AmountStepProps } from '../stepProps';
import { EnterAmount } from './EnterAmount';
import { FooterComponent } from './FooterComponent';
import { OfferPacks } from './OfferPacks';
import { OfferStrip } from './OfferStrip';
import { TaxVideo } from './TaxVideo';

/** How much is added: typed or chosen, with what it is worth after tax. */
export function AmountStep(step: AmountStepProps) {
  const { amount, isAmountValid, isLoading } = step;
  // Android leaves the field focused.
  const isKeyboardVisible = useKeyboardShown(dismissKeyboard);
  const [breakdownExpanded, setBreakdownExpanded] = useState(false);
  const [error, setError] = useState('');
  useEffect(() => amountStepOpened(), []);

  // A mission may have been done elsewhere.
  useFocusEffect(useCallback(() => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, 'AddCash'), []));

  // On a small phone the breakdown opens behind the footer.
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (breakdownExpanded) scroll.current?.scrollToEnd();
  }, [breakdownExpanded]);

  const title = languagesJson.getValue('addCash', 'addCash');
  const onBack = () => step.onPressBack(isKeyboardVisible);
  const needsKyc = step.blocked && step.showKyc;
  return (
    <>
      <StepScreen
        title={title}
        scroll={scroll}
        headerEnd={<SafetyBadge />}
        onBack={onBack}
        footer={<FooterComponent step={step} isKeyboardVisible={isKeyboardVisible} />}
      >
        {/* The keyboard takes its room. */}
        <View collapsable={false} style={isKeyboardVisible && gone}>
          <OfferStrip {...step} onFailure={() => setError(languagesJson.getValue('errorMessage', 'error'))} />
        </View>
        <EnterAmount {...step} onBlur={() => customAmountEntered(step.entry, step.userType, amount)} />
        {needsKyc && (
          <VerifyDuplicateUserMini
            message={languagesJson.getValue('duplicateUser', 'addCash')}
            bText={languagesJson.getValue('profileNew', 'verifyKyc')}
          />
        )}
        {step.errorMsg && (
          <ErrorComponent msg={languagesJson.getValue('addCash', 'loadPackError')} onRetry={step.onRetry} />
        )}
        {!step.errorMsg && (isLoading || amount === '' || isAmountValid) && (
          <OfferPacks
            // Packs of the other kind do not fit.
            key={String(step.hasSinglePack)}
            {...step}
            blockedAndShowKyc={needsKyc}
            isKeyboardVisible={isKeyboardVisible}
            setBreakdownExpanded={setBreakdownExpanded}
          />
        )}
        {!isKeyboardVisible && !breakdownExpanded && <TaxVideo />}
      </StepScreen>
      <MessagePopUp msg={error} type="ERROR" onDone={() => setError('')} />
    </>
  );
}
