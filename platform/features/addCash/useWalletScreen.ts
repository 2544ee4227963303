import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { useConnectionBack } from '@/platform/core/events/useConnectionBack';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import { refreshMoney } from '@/platform/core/profile/money';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { leaveGate } from '@/platform/features/location/passLocationGate';
import { handleAddCashLimitReachedPopups } from '@/platform/features/responsibleGaming/addCashLimits';
import { useTaxBlock } from '@/platform/ui/popups/useTaxBlock';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { refreshTotals } from './addCashTotals';
import * as events from './events';
import { blockInternalUser, isKycNeeded } from './gates';
import { leavePayment } from './payment/currentPayment';
import { usePayment } from './payment/usePayment';
import type { AddCashEntry } from './routes';
import { offerValuesFor } from './setup/addCashSetup';
import { useAddCashSetup } from './setup/useAddCashSetup';
import { firstAmount, initialState, isAmountIn, leastAmountOf, type WalletScreenState } from './WalletScreenState';
import { amountStepOf, methodStepOf, type Visit } from './walletSteps';

const MOST_AMOUNT = 50_000;

/** The player has gone back: an order that is still being made must open no payment page. */
function dropPayment() {
  leaveGate();
  leavePayment();
}

/** All that add cash does, for the two steps that draw it. `leave` closes the screen. */
export function useWalletScreen(entry: AddCashEntry, leave: () => void) {
  const [state, setState] = useState<WalletScreenState>(initialState);
  const change = (changes: Partial<WalletScreenState>) => setState((now) => ({ ...now, ...changes }));
  const walletTdsData = useSelector(({ tdsStore }: PlatformState) => tdsStore.walletTdsData);
  const { amount } = state;

  const maxAmount = getConfig('add_cash_new_amount_config')?.maxAmount ?? MOST_AMOUNT;
  const configuration = useAddCashSetup(entry, maxAmount);
  const { setup, paymentConfig } = configuration;
  const minAmount = leastAmountOf(entry, setup, paymentConfig);
  const isAmountValid = isAmountIn(amount, minAmount, maxAmount);
  const pack = state.currentBreakdownDetails;
  const breakdown = pack?.transactionAmount === Number(amount) ? pack : undefined;
  const lastPaymentData = state.chosenMethod === undefined ? setup?.lastPaymentData : (state.chosenMethod ?? undefined);
  const kycRequired = Boolean(setup && isKycNeeded(setup, Number(amount)));

  const facts: events.AddCashFacts = {
    entry,
    userType: setup?.isFirstTimeUser ? 'FTU' : 'RU',
    amount,
    amountEdited: state.amountEdited,
    lastAmountSelectedAction: state.lastAmountSelectedAction,
    selectedPackType: state.selectedPackType,
    offer: offerValuesFor(Number(amount), setup?.packOfferCashConfig ?? []),
    offerId: setup?.packOfferId,
    offerType: setup?.offerType,
    kycRequired,
    breakdown,
    hasSelectedPreferredMethod: state.hasSelectedPreferredMethod,
    lastPaymentData,
  };

  const { run, press } = usePayment({
    facts,
    setup,
    paymentConfig,
    isAmountValid,
    isAmountStep: state.isShowAddCash,
    askForMethod: (wantedCard) => change({ isShowAddCash: false, wantedCard }),
    say: (notice) => change({ notice }),
    onFailure: () => {
      // The next press offers the methods.
      change({ chosenMethod: null });
      void configuration.refreshWallet();
    },
  });

  async function load() {
    const loaded = await configuration.load();
    if (!loaded) return;
    const first = firstAmount(entry, loaded.setup, loaded.paymentConfig);
    // What the player has typed survives a failure.
    setState((now) => ({ ...now, isShowAddCash: true, amount: now.amountEdited ? now.amount : first }));
    events.configurationLoaded({ ...facts, userType: loaded.setup.isFirstTimeUser ? 'FTU' : 'RU' });
  }

  const open = useEffectEvent(() => {
    events.addCashOpens(entry);
    events.addCashOpened(facts);
    blockInternalUser(leave);
    void load();
    void refreshMoney();
  });
  useEffect(() => {
    open();
    return events.addCashClosed;
  }, []);

  const showTaxBlock = () => {
    leaveGate();
    events.taxBlockShown();
  };
  useTaxBlock('addCashBlockModal', showTaxBlock, leave);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again with each record of the tax.
  useEffect(() => void refreshTotals().then(handleAddCashLimitReachedPopups), [walletTdsData]);

  useConnectionBack(() => {
    if (configuration.errorMsg) void load();
  });

  const onPressBack = (isKeyboardVisible = false) => {
    if (isKeyboardVisible) return Keyboard.dismiss();
    events.wentBack(state.isShowAddCash ? 'AddCashLanding' : 'PaymentMethods');
    // An open payment page goes first.
    if (PaymentProvider.onBackPressed()) return;
    dropPayment();
    if (state.isShowAddCash) leave();
    else change({ isShowAddCash: true });
  };
  useScreenBackKey(() => onPressBack());

  const visit: Visit = {
    state,
    change,
    configuration,
    load,
    minAmount,
    maxAmount,
    isAmountValid,
    facts,
    run,
    press,
    dropPayment,
    onPressBack,
  };
  return {
    run,
    amountStep: amountStepOf(visit),
    /** While the method step is shown. */
    methodStep: state.isShowAddCash ? undefined : methodStepOf(visit),
    notice: run.state === 'refused' ? run.message : state.notice,
    closeNotice: () => {
      if (run.state === 'refused') leavePayment();
      change({ notice: '' });
    },
    reload: () => {
      change({ amountEdited: false });
      void load();
    },
  };
}
