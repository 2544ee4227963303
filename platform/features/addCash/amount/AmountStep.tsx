import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { dismissKeyboard } from '@/device/keyboard';
import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useKeyboardShown } from '@/platform/ui/useKeyboardShown';
import { ErrorComponent } from '../components/ErrorComponent';
import { MessagePopUp } from '../components/MessagePopUp';
import { SafetyBadge } from '../components/SafetyBadge';
import { StepScreen } from '../components/StepScreen';
import { VerifyDuplicateUserMini } from '../components/VerifyDuplicateUserMini';
import { trackAmountStepOpened, trackCustomAmount } from '../events';
import type { AmountStepProps } from '../stepProps';
import { EnterAmount } from './EnterAmount';
import { FooterComponent } from './FooterComponent';
import { OfferPacks } from './OfferPacks';
import { OfferStrip } from './OfferStrip';
import { TaxVideo } from './TaxVideo';

/** The first step of add cash: the player types or picks an amount and sees what it is worth after tax. */
export function AmountStep(step: AmountStepProps) {
  const { amount, isAmountValid, isLoading } = step;
  // Android keeps the field focused when the keyboard closes, so remove the focus.
  const isKeyboardVisible = useKeyboardShown(dismissKeyboard);
  const [breakdownExpanded, setBreakdownExpanded] = useState(false);
  const [error, setError] = useState('');
  useEffect(() => trackAmountStepOpened(), []);

  // `OfferStrip` reloads its missions on this event. One may have been claimed on another screen.
  useFocusEffect(useCallback(() => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, 'AddCash'), []));

  // On small screens the breakdown opens behind the footer, so scroll to it.
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (breakdownExpanded) scroll.current?.scrollToEnd();
  }, [breakdownExpanded]);

  const title = languagesJson.getValue('addCash', 'addCash');
  const onBack = () => step.onPressBack(isKeyboardVisible);
  const needsKyc = step.blocked && step.showKyc;
  // For an amount that is not valid, only the field's message is shown.
  const showsPacks = isLoading || amount === '' || isAmountValid;
  return (
    <>
      <StepScreen
        title={title}
        scrollRef={scroll}
        headerEnd={<SafetyBadge />}
        onBack={onBack}
        footer={<FooterComponent step={step} isKeyboardVisible={isKeyboardVisible} />}
      >
        {/* Hidden to make room for the keyboard. */}
        <View collapsable={false} style={isKeyboardVisible && hiddenStyle}>
          <OfferStrip {...step} onFailure={() => setError(languagesJson.getValue('errorMessage', 'error'))} />
        </View>
        <EnterAmount {...step} onBlur={() => trackCustomAmount(step.entry, step.userType, amount)} />
        {needsKyc && (
          <VerifyDuplicateUserMini
            message={languagesJson.getValue('duplicateUser', 'addCash')}
            bText={languagesJson.getValue('profileNew', 'verifyKyc')}
          />
        )}
        {step.errorMsg && (
          <ErrorComponent msg={languagesJson.getValue('addCash', 'loadPackError')} onRetry={step.onRetry} />
        )}
        {!step.errorMsg && showsPacks && (
          <OfferPacks
            // Remount when the flag changes, as the packs differ.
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
