import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { InternetStatus } from '@/platform/core/events/InternetStatus';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import { refreshMoney } from '@/platform/core/profile/money';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { typedAmount } from '@/platform/core/utils/amounts';
import { leaveGate } from '@/platform/features/location/passLocationGate';
import { handleAddCashLimitReachedPopups } from '@/platform/features/responsibleGaming/addCashLimits';
import { useTaxBlock } from '@/platform/ui/popups/useTaxBlock';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { offerValuesFor } from './addCashSetup';
import { refreshTotals } from './addCashTotals';
import { checkLastPaymentMethodData } from './checkLastPaymentMethodData';
import * as events from './events';
import { blockInternalUser, handleKycPopup, isKycNeeded } from './gates';
import { isHandedOver, isPaymentStarted } from './paymentRun';
import type { AddCashEntry } from './routes';
import { leavePayment } from './runPayment';
import type { AmountStepProps, MethodPick, MethodStepProps, PackType } from './stepProps';
import { useAddCashSetup } from './useAddCashSetup';
import { usePayment } from './usePayment';
import { firstAmount, initialState, isAmountIn, leastAmountOf, type WalletScreenState } from './WalletScreenState';

const MOST_AMOUNT = 50_000;
const PACK_TYPES: Partial<Record<number, PackType>> = { 1: 'for you', 3: 'best value' };

/** The player has gone back: an order that is still being made must open no payment page. */
function dropPayment() {
  leaveGate();
  leavePayment();
}

/** All that add cash does, for the two steps that draw it. `leave` closes the screen. */
export function useWalletScreen(entry: AddCashEntry, leave: () => void) {
  const [state, setState] = useState<WalletScreenState>(initialState);
  const change = (changes: Partial<WalletScreenState>) => setState((now) => ({ ...now, ...changes }));
  const isConnected = useSelector(({ authStore }: PlatformState) => authStore.isConnected);
  const walletTdsData = useSelector(({ tdsStore }: PlatformState) => tdsStore.walletTdsData);
  const { amount } = state;

  const maxAmount = getConfig('add_cash_new_amount_config')?.maxAmount ?? MOST_AMOUNT;
  const { setup, paymentConfig, installedUPIPackages, ...configuration } = useAddCashSetup(entry, maxAmount);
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

  const reloadIfFailed = useEffectEvent(() => {
    if (configuration.errorMsg) void load();
  });
  useEffect(() => {
    if (isConnected === InternetStatus.RESTORED) reloadIfFailed();
  }, [isConnected]);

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

  function onChangeExpressCheckout(pick: MethodPick) {
    if (!setup || !paymentConfig) return;
    const { expActualData: typed, expPaytmToken } = pick;
    const method = checkLastPaymentMethodData(pick, {
      cards: setup.savedCards,
      wallets: setup.wallets,
      paymentConfig,
      installedUPIPackages,
      // The number itself stays out of all that is kept.
      newCard: typed && {
        cardNumber: `X-${typed.cardNumber.slice(-4)}`,
        cardIssuer: typed.data.bank ?? typed.data.brand,
        cardBrand: typed.data.brand,
      },
      isExpressPaytm: Boolean(expPaytmToken),
    });
    events.methodPicked(pick.paymentType);
    const isOther = method?.displayConfig.displayName !== lastPaymentData?.displayConfig.displayName;
    if (lastPaymentData && isOther) change({ hasSelectedPreferredMethod: false });
    press(method, pick);
  }

  const shared = {
    userType: facts.userType,
    packOfferCashConfig: setup?.packOfferCashConfig ?? [],
    lastPaymentData,
    kycRequired,
    amountEdited: state.amountEdited,
    isPaymentStarted: isPaymentStarted(run),
  };
  const amountStep: AmountStepProps = {
    ...shared,
    entry,
    isLoading: configuration.isLoading,
    errorMsg: configuration.errorMsg,
    onRetry: () => void load(),
    amount,
    minAmount,
    maxAmount,
    isAmountValid,
    minAmountErrorMsg: paymentConfig?.minAmountErrorMsg ?? '',
    onChangeAmount: (text) => {
      const typed = typedAmount(text);
      if (typed === undefined) return;
      change({ amount: typed, amountEdited: true, lastAmountSelectedAction: 'Custom', selectedPackType: undefined });
    },
    onSelectCard: (packAmount, position) => {
      if (configuration.isLoading) return;
      const selectedPackType = PACK_TYPES[position] ?? 'others';
      change({ amount: packAmount, lastAmountSelectedAction: 'Pack', selectedPackType });
      events.packSelected(facts, packAmount, selectedPackType);
    },
    selectedPackType: state.selectedPackType,
    currentBreakdownDetails: breakdown,
    setCurrentBreakdownDetails: (currentBreakdownDetails) => change({ currentBreakdownDetails }),
    mainOffer: setup?.packOfferTxt,
    offerId: setup?.packOfferId,
    blocked: Boolean(setup?.isBlocked),
    showKyc: Boolean(setup?.showKyc),
    paymentConfig,
    savedWallets: setup?.wallets ?? [],
    onPay: () => press(lastPaymentData),
    onContinue: () => {
      if (!setup || !isAmountValid || !breakdown || handleKycPopup(setup, Number(amount))) return;
      events.amountPassedChecks(facts);
      change({ isShowAddCash: false, wantedCard: undefined });
    },
    onPressBack,
  };
  const methodStep: MethodStepProps | undefined = setup &&
    paymentConfig && {
      ...shared,
      amount,
      paymentConfig,
      installedUPIPackages,
      savedMethods: setup.paymentMethods,
      savedCards: setup.savedCards,
      savedWallets: setup.wallets,
      breakdown: breakdown ?? {},
      showBonusForTokenizedCards: Boolean(setup.issueBonusForTokenizedCards),
      wantedCard: state.wantedCard,
      isHandedOver: isHandedOver(run),
      onChangeExpressCheckout,
      onLeavePayment: dropPayment,
      onRefresh: () => void configuration.refresh(),
      onRefreshWallet: (walletId) => void configuration.refreshWallet(walletId),
      onUnlinkPaytmSuccess: (wasPreferred) => {
        configuration.changeWallets(() => []);
        if (wasPreferred) change({ chosenMethod: null });
      },
      onPressBack,
    };

  return {
    run,
    amountStep,
    /** While the method step is shown. */
    methodStep: state.isShowAddCash ? undefined : methodStep,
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
