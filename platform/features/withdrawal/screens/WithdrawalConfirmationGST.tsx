/*
 * Shows the amounts of a withdrawal before the player confirms it, in one of two ways. With a
 * chosen offer, the amounts are already in that offer and nothing is fetched. Without one,
 * `TdsConfirmation` fetches the tax calculation first. Both end in `confirmWithdrawal` with the
 * amount for the bank and the total, while the outer component owns the title, the way back and
 * the closing event.
 */
import { useEffect, useEffectEvent } from 'react';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { ConfirmFooter } from '../components/ConfirmFooter';
import { TransactionSummaryGST, type WithdrawalSummary } from '../components/TransactionSummaryGST';
import { confirmationClosed, confirmationShown, sendWithdrawFlowBackBtnEvents } from '../events';
import { confirmWithdrawal } from '../requestWithdrawal';
import { useChosenWithdrawal } from '../useChosenWithdrawal';
import { useTaxBreakdown } from '../useTaxBreakdown';
import type { ChosenWithdrawal } from '../withdrawalInProgress';
import type { TaxBreakdownInfo, WithdrawalOffer } from '../withdrawalRecords';

/** Asks to confirm a withdrawal from the GST wallet, either with TDS or through an offer that avoids it. */
export function WithdrawalConfirmationGST({ navigation }: ScreenProps<'withdrawalconfirmationgst'>) {
  const chosen = useChosenWithdrawal();
  // Used for the button in the header and also passed to `useScreenBackKey`, so that both ways of
  // going back send the event.
  const goBack = () => {
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  useScreenBackKey(goBack);
  // `confirmationClosed` is returned as the cleanup, so it runs on unmounting. The hooks stand
  // before the check for a chosen withdrawal, because an early return above them would change
  // their number between renders.
  useEffect(() => confirmationClosed, []);
  // In this case, `useChosenWithdrawal` opens the withdraw screen instead.
  if (!chosen) return <Screen title="">{null}</Screen>;
  // The offer decides which component is mounted. They are separate components because their hooks
  // differ: one reports that it is shown, the other loads the tax calculation.
  const { offer } = chosen;
  const page = { title: titleOf(chosen), onBack: goBack };
  return offer ? (
    <OfferConfirmation {...page} chosen={chosen} offer={offer} />
  ) : (
    <TdsConfirmation {...page} chosen={chosen} />
  );
}

/**
 * The amount is kept as text, as the player's input, and is converted for the separators.
 */
const titleOf = ({ amount }: ChosenWithdrawal) =>
  `${languagesJson.getValue('withDrawScreen', 'requestedAmt')} ${getCommaSeparatedNumber(Number(amount))}`;

/**
 * What both kinds of confirmation receive. They take out `chosen` and spread the remaining props
 * onto `Screen`.
 */
interface Props {
  title: string;
  onBack: () => void;
  chosen: ChosenWithdrawal;
}

function OfferConfirmation({ chosen, offer, ...page }: Props & { offer: WithdrawalOffer }) {
  const { withdrawRequestId: id, offerType, withdrawalAmount, requestedAmount, discountedWithdrawalFee } = offer;
  // An effect event reads the current props without becoming a dependency of the effect. The
  // effect below can therefore have an empty list and report once, instead of again on each change
  // of the props.
  const trackShown = useEffectEvent(() =>
    confirmationShown(chosen.amount, offer.tdsDeducted ?? 0, chosen.destination.method),
  );
  useEffect(() => trackShown(), []);
  // The bank's part and the total differ here: of ₹500 with ₹100 for the game balance, `amount` is
  // 400 and the total is 500. If the offer carries no requested amount, the chosen one is used,
  // converted from text to a number.
  const confirmedAmounts = {
    amount: withdrawalAmount,
    id,
    totalWithdrawalAmount: requestedAmount ?? Number(chosen.amount),
    offerType,
    tdsDeducted: 0,
  };
  // `withdrawalFee` must come after the spread of the offer, so that the discounted fee replaces a
  // fee of the same name in the offer.
  return (
    <Screen
      {...page}
      footer={
        <ConfirmFooter
          destination={chosen.destination}
          offer={offer}
          onConfirm={() => confirmWithdrawal(confirmedAmounts)}
        />
      }
    >
      <TransactionSummaryGST withdrawalData={{ ...offer, withdrawalFee: discountedWithdrawalFee }} />
    </Screen>
  );
}

/** Without an offer, the part for the bank (`bsAmount`) is the whole amount. */
const summaryOf = (info: TaxBreakdownInfo): WithdrawalSummary => ({
  ...info,
  bsAmount: info.w_amnt_rqst,
  tdsDeducted: info.tds_final,
  withdrawalAmount: info.w_amnt_crdt,
});

/**
 * Shows the summary only once the calculation has arrived. For ₹500 with ₹150 TDS, `summaryOf`
 * gives 500 as `bsAmount`, 150 as `tdsDeducted` and 350 as `withdrawalAmount`.
 */
function TdsConfirmation({ chosen, ...page }: Props) {
  const { fetched, retry } = useTaxBreakdown(chosen);
  // Loading and failing share this branch without a footer, so there is nothing to confirm yet.
  // The title and the way back remain. After it, TypeScript knows that `fetched.value` exists.
  if (fetched.state !== 'shown') {
    return (
      <Screen {...page}>
        {fetched.state === 'failed' ? (
          <ApiFailed title={languagesJson.getValue('tds', 'failedToFetchData')} onRetry={retry} />
        ) : (
          <Shimmer width="100%" height={normalize(159)} style={{ borderRadius: normalize(16) }} />
        )}
      </Screen>
    );
  }
  const { id, w_amnt_crdt, tds_final } = fetched.value;
  // The same shape as for an offer, but without `offerType`. The ID is that of the tax
  // calculation, and the total is what the player entered, before tax.
  const confirmedAmounts = {
    amount: w_amnt_crdt,
    id,
    totalWithdrawalAmount: Number(chosen.amount),
    tdsDeducted: tds_final,
  };
  return (
    <Screen
      {...page}
      footer={
        <ConfirmFooter
          destination={chosen.destination}
          tds={tds_final}
          onConfirm={() => confirmWithdrawal(confirmedAmounts)}
        />
      }
    >
      <TransactionSummaryGST isTdsFlow withdrawalData={summaryOf(fetched.value)} />
    </Screen>
  );
}
