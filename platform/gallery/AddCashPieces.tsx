/*
 * Shows two add-cash pieces in the gallery: the mission cards, and a working promo code flow whose
 * state lives in one component. The banner and the sheet report through the same callback, which
 * records either an applied outcome or an error text. The applied outcome then feeds the offer
 * line, the banner's code and the popup.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { FlashMessage } from '@/platform/features/addCash/components/FlashMessage';
import { PromoBanner } from '@/platform/features/addCash/promo/PromoBanner';
import { PromoModal } from '@/platform/features/addCash/promo/PromoModal';
import { PromoSheet } from '@/platform/features/addCash/promo/PromoSheet';
import { offerInForce, type PromoOutcome } from '@/platform/features/addCash/promo/promoOutcome';
import { MissionCrossSellCards } from '@/platform/features/missions/components/MissionCrossSellCards';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { Example } from './Example';

/**
 * Passed to `offerInForce` together with the applied outcome, which is undefined until a code has
 * been accepted.
 */
const OWN_OFFER = { packOfferCashConfig: [], packOfferTxt: 'Get your GST back as Discount Credits' };
const SHOWN_MS = 2_000;

export const AddCashPieces = () => (
  <>
    <PromoCodes />
    <Example name="Missions" when="A page that is about something else.">
      <MissionCrossSellCards page="AddCash" />
    </Example>
  </>
);

/** As used in the classic add-cash flow. */
function PromoCodes() {
  const [applied, setApplied] = useState<PromoOutcome>();
  const [isChoosing, setChoosing] = useState(false);
  const [isToldOf, setToldOf] = useState(false);
  const [error, setError] = useState('');
  const onApplyCouponCode = (outcome: PromoOutcome) => {
    // A refusal returns early, so an outcome applied before it stays in force and only the flash
    // message changes.
    if ('errorMsg' in outcome) return setError(outcome.errorMsg);
    setApplied(outcome);
    // An outcome without a code is still stored above, but opens no popup.
    setToldOf(outcome.code !== undefined);
  };
  const offerMsg = applied && 'offerMsg' in applied ? applied.offerMsg : undefined;
  return (
    <Example name="Promo codes" when="The amount step of the classic add cash.">
      <View style={styles.frame}>
        <TXText type={fontType.BC_14}>{offerInForce(OWN_OFFER, applied).packOfferTxt}</TXText>
        <PromoBanner
          couponCode={applied?.code}
          onShowPromo={() => setChoosing(true)}
          onApplyCouponCode={onApplyCouponCode}
        />
        {isChoosing && <PromoSheet onApplyCouponCode={onApplyCouponCode} />}
        <FlashMessage message={error} messageType="ERROR" onAnimationComplete={() => setError('')} />
      </View>
      <CustomModal
        isDisplay={isToldOf}
        alignAt="center"
        animationDuration={200}
        isAutoClose
        autoCloseTimeout={SHOWN_MS}
        onDone={() => {
          // The sheet gets no callback of its own for closing, so both flags are cleared here, and
          // it stays mounted while the popup shows.
          setToldOf(false);
          setChoosing(false);
        }}
      >
        <PromoModal code={applied?.code ?? ''} promoValidateMsg={offerMsg} />
      </CustomModal>
    </Example>
  );
}

const styles = StyleSheet.create({ frame: { gap: 16, minHeight: 120, overflow: 'hidden' } });
