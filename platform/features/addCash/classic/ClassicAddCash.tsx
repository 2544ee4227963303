import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { dismissKeyboard } from '@/device/keyboard';
import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { handleAndroidBackButton } from '@/platform/core/utils/handleAndroidBackButton';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { useKeyboardShown } from '@/platform/ui/useKeyboardShown';
import { OfferStrip } from '../amount/OfferStrip';
import { ErrorComponent } from '../components/ErrorComponent';
import { MessagePopUp } from '../components/MessagePopUp';
import { SafetyBadge } from '../components/SafetyBadge';
import { StepScreen } from '../components/StepScreen';
import { VerifyDuplicateUserMini } from '../components/VerifyDuplicateUserMini';
import { trackAmountStepOpened, trackCustomAmount } from '../events';
import { endAttempt } from '../payment/attempt';
import { PromoBanner } from '../promo/PromoBanner';
import { PromoModal } from '../promo/PromoModal';
import { PromoSheet } from '../promo/PromoSheet';
import type { PromoOutcome } from '../promo/promoOutcome';
import { ClassicEnterAmount } from './ClassicEnterAmount';
import { ClassicFooterComponent } from './ClassicFooterComponent';
import { ClassicOfferPacks } from './ClassicOfferPacks';
import type { ClassicStepProps } from './classicStep';
import { trackPromoPageOpened, trackPromoResult } from './events';

const text = textsOf('addCash');
const SLIDE_MS = 180;
/** After this time the panel below the packs has its full height. */
const UNFOLD_MS = 320;
const PROMO_CONFIRMATION_MS = 2_000;

/** The amount step of the classic add cash. The promo codes replace it while the player picks one. */
export function ClassicAddCash(step: ClassicStepProps) {
  const { isLoading, coupon, onApplyCoupon } = step;
  // Android keeps the field focused when the keyboard closes, so remove the focus.
  const isKeyboardVisible = useKeyboardShown(dismissKeyboard);
  /** "applied" is the page of codes with a popup that confirms the chosen one. */
  const [view, setView] = useState<'amount' | 'codes' | 'applied'>('amount');
  const [error, setError] = useState('');
  useEffect(() => trackAmountStepOpened(), []);
  // `OfferStrip` reloads its missions on this event. One may have been claimed on another screen.
  useFocusEffect(useCallback(() => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, 'AddCash'), []));

  const trackAmount = () => trackCustomAmount(step.entry, step.userType, step.amount);

  const closeCodes = () => setView('amount');
  const areCodesOpen = view !== 'amount';
  useFocusEffect(
    useCallback(() => (areCodesOpen ? handleAndroidBackButton(() => setView('amount')) : undefined), [areCodesOpen]),
  );

  const openCodes = () => {
    if (isLoading || !endAttempt()) return;
    trackPromoPageOpened(step);
    setView('codes');
  };
  /** Called when a code was accepted, refused or removed. */
  const onApplyCouponCode = (outcome: PromoOutcome) => {
    if (outcome.code === undefined) return onApplyCoupon(undefined);
    if ('errorMsg' in outcome) {
      trackPromoResult(step, outcome.code, outcome.errorMsg);
      return setError(outcome.errorMsg);
    }
    trackPromoResult(step, outcome.code);
    onApplyCoupon(outcome);
    // A player who has left the codes sees the result in the banner. A popup could get in the way of paying.
    setView((current) => (current === 'amount' ? current : 'applied'));
  };
  // On small screens a pack's details unfold behind the footer, so scroll to them.
  const scroll = useRef<ScrollView>(null);
  const onSelectCard: ClassicStepProps['onSelectCard'] = (amount, position) => {
    step.onSelectCard(amount, position);
    setTimeout(() => scroll.current?.scrollToEnd(), UNFOLD_MS);
  };
  const needsKyc = step.blocked && step.showKyc;
  return (
    <>
      {areCodesOpen ? (
        <StepScreen key="codes" title="Apply Promo" onBack={closeCodes}>
          <PromoSheet onApplyCouponCode={onApplyCouponCode} onHideKeyboard={trackAmount} />
        </StepScreen>
      ) : (
        <StepScreen
          key="amount"
          scrollRef={scroll}
          title={text('addCash')}
          headerEnd={<SafetyBadge />}
          onBack={() => step.onPressBack()}
          footer={
            <>
              {!isKeyboardVisible && (
                <PromoBanner couponCode={coupon?.code} onShowPromo={openCodes} onApplyCouponCode={onApplyCouponCode} />
              )}
              <ClassicFooterComponent step={step} isKeyboardVisible={isKeyboardVisible} />
            </>
          }
        >
          {/* Hidden to make room for the keyboard. */}
          <View collapsable={false} style={isKeyboardVisible && hiddenStyle}>
            <OfferStrip {...step} onFailure={() => setError(languagesJson.getValue('errorMessage', 'error'))} />
          </View>
          <ClassicEnterAmount step={step} onBlur={trackAmount} />
          {needsKyc && (
            <VerifyDuplicateUserMini
              message={languagesJson.getValue('duplicateUser', 'addCash')}
              bText={languagesJson.getValue('profileNew', 'verifyKyc')}
            />
          )}
          {step.errorMsg ? (
            <ErrorComponent msg={text('loadPackError')} onRetry={step.onRetry} />
          ) : (
            <ClassicOfferPacks step={{ ...step, onSelectCard }} needsKyc={needsKyc} />
          )}
        </StepScreen>
      )}
      <CustomModal
        isDisplay={view === 'applied'}
        alignAt="center"
        animationDuration={SLIDE_MS}
        isAutoClose
        autoCloseTimeout={PROMO_CONFIRMATION_MS}
        onDone={closeCodes}
      >
        <PromoModal code={coupon?.code ?? ''} promoValidateMsg={coupon?.offerMsg} />
      </CustomModal>
      <MessagePopUp msg={error} type="ERROR" onDone={() => setError('')} />
    </>
  );
}
