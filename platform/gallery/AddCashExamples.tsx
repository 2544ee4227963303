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

const OFFER_WITHOUT_PROMO_CODE = { packOfferCashConfig: [], packOfferTxt: 'Get your GST back as Discount Credits' };
const CONFIRMATION_MS = 2_000;

/** The section "Add cash" of the gallery: components for deposits that can be tried without making one. */
export const AddCashExamples = () => (
  <>
    <PromoCodes />
    <Example name="Missions" when="A page that is about something else.">
      <MissionCrossSellCards page="AddCash" />
    </Example>
  </>
);

function PromoCodes() {
  /** The applied code. After it was removed, `code` is undefined. */
  const [promo, setPromo] = useState<PromoOutcome>();
  const [isPromoSheetOpen, setPromoSheetOpen] = useState(false);
  const [isConfirmationOpen, setConfirmationOpen] = useState(false);
  const [error, setError] = useState('');
  const onApplyCouponCode = (outcome: PromoOutcome) => {
    if ('errorMsg' in outcome) return setError(outcome.errorMsg);
    setPromo(outcome);
    setConfirmationOpen(outcome.code !== undefined);
  };
  const offerMsg = promo && 'offerMsg' in promo ? promo.offerMsg : undefined;
  return (
    <Example name="Promo codes" when="The amount step of the classic add cash.">
      <View style={styles.frame}>
        <TXText type={fontType.BC_14}>{offerInForce(OFFER_WITHOUT_PROMO_CODE, promo).packOfferTxt}</TXText>
        <PromoBanner
          couponCode={promo?.code}
          onShowPromo={() => setPromoSheetOpen(true)}
          onApplyCouponCode={onApplyCouponCode}
        />
        {isPromoSheetOpen && <PromoSheet onApplyCouponCode={onApplyCouponCode} />}
        <FlashMessage message={error} messageType="ERROR" onAnimationComplete={() => setError('')} />
      </View>
      <CustomModal
        isDisplay={isConfirmationOpen}
        alignAt="center"
        animationDuration={200}
        isAutoClose
        autoCloseTimeout={CONFIRMATION_MS}
        onDone={() => {
          setConfirmationOpen(false);
          setPromoSheetOpen(false);
        }}
      >
        <PromoModal code={promo?.code ?? ''} promoValidateMsg={offerMsg} />
      </CustomModal>
    </Example>
  );
}

const styles = StyleSheet.create({ frame: { gap: 16, minHeight: 120, overflow: 'hidden' } });
