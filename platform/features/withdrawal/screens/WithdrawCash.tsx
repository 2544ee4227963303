import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { onBackKey } from '@/device/backKey';
import { rupeeSymbol } from '@/platform/core/constants';
import { navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { platformState } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { passLocationGate } from '@/platform/features/location/passLocationGate';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Icon } from '@/platform/ui/Icon';
import { Loader } from '@/platform/ui/Loader';
import { MainButton } from '@/platform/ui/MainButton';
import { MoneyText } from '@/platform/ui/MoneyText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { addDestination, isListFull } from '../addDestination';
import { TaxNotices } from '../components/TaxNotices';
import { WithdrawInput } from '../components/WithdrawInput';
import { WithdrawlMethodCard } from '../components/WithdrawlMethodCard';
import { WithdrawPending } from '../components/WithdrawPending';
import { PaytmWarning, UnclearOutcome, WithdrawHowItWorks, WithdrawLimitSheet } from '../components/WithdrawSheets';
import {
  amountSettled,
  continuePressed,
  dayLimitClosed,
  paytmWarningAnswered,
  paytmWarningClosed,
  paytmWarningShown,
  sendWithdrawFlowBackBtnEvents,
  transactionsOpened,
  withdrawalLeft,
} from '../events';
import { openNextStep } from '../openNextStep';
import { showBlocked, showBlockedUntilKyc, showBlockedUntilProof, showKycPopup } from '../popups';
import { outcomeOfPress } from '../pressContinue';
import { createWithdrawRequest } from '../requestWithdrawal';
import { stopInternalUser, stopWhileTaxIsDeducted, tellTaxNews } from '../startNotices';
import { useWithdrawForm } from '../useWithdrawForm';
import { setWithdrawal, useWithdrawalInProgress, withdrawalInProgress } from '../withdrawalInProgress';
import type { Destination, WithdrawalAccounts } from '../withdrawalRecords';

type OpenSheet = 'howItWorks' | 'dayLimit' | 'paytmWarning' | 'unclear';

/** Takes winnings out: how much, and where to. What comes of the request is shown here as well. */
export function WithdrawCash({ route, navigation }: ScreenProps<'WithdrawCash'>) {
  const { s_p, refreshTime } = route.params ?? {};
  const withdrawal = useWithdrawalInProgress();
  const [sheet, setSheet] = useState<OpenSheet>();
  const [isAsking, setAsking] = useState(false);
  const isUnclear = withdrawal.state === 'unclear';
  const isSending = withdrawal.state === 'sending';

  const form = useWithdrawForm({
    search: s_p,
    refreshTime,
    onLoaded: ({ isWithdrawAllowed }) => {
      // Now it is known again what can be withdrawn.
      if (withdrawalInProgress().state === 'unclear') setWithdrawal({ state: 'none' });
      else if (isWithdrawAllowed === false) setSheet('dayLimit');
    },
  });
  const { accounts, blocks, destination, amount, shown } = form;

  const goBack = useCallback(() => {
    // The answer must not be lost: it may be the day's only withdrawal.
    if (withdrawalInProgress().state === 'sending') return;
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  }, [navigation]);
  useFocusEffect(
    useCallback(
      () =>
        onBackKey(() => {
          goBack();
          return true;
        }),
      [goBack],
    ),
  );
  const isPlaceAllowed = useOpening(goBack);

  const recover = useEffectEvent(() => {
    setSheet('unclear');
    void form.reload();
  });
  useEffect(() => {
    if (isUnclear) recover();
  }, [isUnclear]);

  const press = async (hasAnsweredPaytm = false) => {
    if (!accounts || !destination || isAsking || withdrawalInProgress().state === 'sending') return;
    setSheet(undefined);
    const { isKycVerified = false } = platformState().profileStore;
    const mayWarnOfPaytm = !hasAnsweredPaytm && (getConfig('withdraw_config')?.paytmWarning?.shouldShow ?? true);
    const outcome = outcomeOfPress({ accounts, blocks, destination, isKycVerified, mayWarnOfPaytm });
    if (outcome === 'dayLimit') return setSheet('dayLimit');
    continuePressed(destination.method, accounts.isKycRequired);
    const situation = { amount, accounts, blocks };
    switch (outcome) {
      case 'blockedUntilKyc':
        return showBlockedUntilKyc(situation);
      case 'blockedUntilProof':
        return void showBlockedUntilProof();
      case 'blocked':
        return void showBlocked();
      case 'kyc':
        return void showKycPopup({ ...situation, status: destination.entry.status });
      case 'paytmWarning':
        paytmWarningShown();
        return setSheet('paytmWarning');
      case 'withdrawAtOnce':
        setWithdrawal({ state: 'choosing', chosen: { destination, amount } });
        return createWithdrawRequest({ amount, id: null });
      case 'nextStep':
        amountSettled(form.presetAmount, amount);
        setAsking(true);
        await openNextStep({ destination, amount });
        setAsking(false);
    }
  };

  const openTransactions = () => {
    transactionsOpened();
    navigate('AllTransactions', { data: 'WITHDRAWAL' });
  };

  if (withdrawal.state === 'created') {
    return (
      <Screen title={languagesJson.getValue('myWallet', 'withdraw')} onBack={goBack}>
        <WithdrawPending created={withdrawal.result} method={withdrawal.chosen.destination.method} />
      </Screen>
    );
  }
  return (
    <View style={styles.page}>
      <Screen
        title={languagesJson.getValue('myWallet', 'withdraw')}
        onBack={goBack}
        headerEnd={<TransactionsLink onPress={openTransactions} />}
        refresh={{ isRunning: form.isLoading && accounts !== undefined, start: () => void form.reload() }}
        footer={
          <>
            <MainButton
              title={getWalletSwitchEnable() ? 'Continue' : languagesJson.getValue('myWallet', 'withdraw')}
              disabled={!form.isReady || !isPlaceAllowed || isUnclear}
              isBusy={isAsking}
              onPress={() => void press()}
            />
            <Declaration />
          </>
        }
      >
        <View style={styles.balance}>
          <TXText type={fontType.BC_14} color={THEME.supportingText}>
            {languagesJson.getValue('withDrawScreen', 'subHeader')} :
          </TXText>
          <MoneyText
            balance="withdrawableBalance"
            format={(value) => `${rupeeSymbol}${value}`}
            type={fontType.BC_16}
            weight={FONTS.semiBold}
          />
        </View>
        <TaxNotices />
        <WithdrawInput
          amount={amount}
          onChange={form.type}
          least={accounts?.minimumWithdrawalLimit}
          error={form.error}
          taxFree={form.taxFree}
        />
        <View style={styles.caption}>
          <TXText type={fontType.BC_14} weight={FONTS.medium}>
            {languagesJson.getValue('withdrawCashNew', 'withdrawInstantly')}
          </TXText>
          <OpacitySurface onPress={() => setSheet('howItWorks')} style={styles.link}>
            <TXText type={fontType.BC_12} color={THEME.accent}>
              {languagesJson.getValue('withdrawCashNew', 'howItWorks')}
            </TXText>
            <Icon name="info" size={normalize(14)} color={THEME.accent} />
          </OpacitySurface>
        </View>
        {form.hasFailed ? (
          <ApiFailed title="Couldn't load content" onRetry={() => void form.reload()} />
        ) : accounts ? (
          <Methods accounts={accounts} shown={shown} chosen={destination} onChoose={form.choose} />
        ) : (
          <Waiting />
        )}
      </Screen>
      <Loader isLoading={isSending} text="Sending your request" />
      {sheet === 'howItWorks' && <WithdrawHowItWorks onClose={() => setSheet(undefined)} />}
      {sheet === 'dayLimit' && (
        <WithdrawLimitSheet
          onClose={() => {
            setSheet(undefined);
            dayLimitClosed();
          }}
        />
      )}
      {sheet === 'paytmWarning' && accounts && (
        <PaytmWarning
          onAddBank={() => {
            setSheet(undefined);
            addDestination('bank', accounts);
            paytmWarningAnswered('AddBank');
          }}
          onWithdraw={() => {
            void press(true);
            paytmWarningAnswered('Withdraw');
          }}
          onClose={() => {
            setSheet(undefined);
            paytmWarningClosed();
          }}
        />
      )}
      {sheet === 'unclear' && (
        <UnclearOutcome
          onShowTransactions={() => {
            setSheet(undefined);
            openTransactions();
          }}
          onClose={() => setSheet(undefined)}
        />
      )}
    </View>
  );
}

/** Who may not withdraw, or not from here, is told and led back. Answers whether the place is known to be allowed. */
function useOpening(goBack: () => void): boolean {
  const [isPlaceAllowed, setPlaceAllowed] = useState(false);
  const isTdsLiable = useSelector(({ tdsStore }: PlatformState) =>
    Boolean(tdsStore.walletTdsData.deductions?.isTdsLiable),
  );
  const isOpen = useRef(true);
  const open = useEffectEvent(async () => {
    isOpen.current = true;
    // What an earlier visit has left open; a request that still runs stays.
    if (['choosing', 'created'].includes(withdrawalInProgress().state)) setWithdrawal({ state: 'none' });
    if (stopInternalUser(goBack)) return;
    void tellTaxNews(() => isOpen.current);
    const answer = await passLocationGate('withdraw');
    if (!isOpen.current) return;
    if (answer === 'passed') setPlaceAllowed(true);
    else goBack();
  });
  useEffect(() => {
    void open();
    return () => {
      isOpen.current = false;
      if (['choosing', 'created'].includes(withdrawalInProgress().state)) setWithdrawal({ state: 'none' });
      withdrawalLeft();
    };
  }, []);
  // The record may come later than the screen.
  const checkTaxBlock = useEffectEvent(() => void stopWhileTaxIsDeducted(() => isOpen.current, goBack));
  useEffect(() => {
    if (isTdsLiable) checkTaxBlock();
  }, [isTdsLiable]);
  return isPlaceAllowed;
}

const TransactionsLink = ({ onPress }: { onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.link}>
    <TXText type={fontType.BC_12} weight={FONTS.medium}>
      {languagesJson.getValue('myWallet', 'all')}
    </TXText>
    <Icon name="caret-right" size={normalize(12)} />
  </OpacitySurface>
);

function Declaration() {
  const restrictedStates = useSelector((state: PlatformState) => state.splashStore.restrictedStates);
  return (
    <TXText type={fontType.BC_10} color={THEME.faintText} style={styles.declaration}>
      I’m 18+ and not resident of {restrictedStates}
    </TXText>
  );
}

interface MethodsProps {
  accounts: WithdrawalAccounts;
  shown: { upi: boolean; bank: boolean };
  chosen?: Destination;
  onChoose: (destination: Destination) => void;
}

function Methods({ accounts, shown, chosen, onChoose }: MethodsProps) {
  const shared = { chosen, onChoose, isKycMandatory: accounts.isKycRequired };
  return (
    <>
      {shown.upi && (
        <WithdrawlMethodCard
          {...shared}
          method="upi"
          destinations={accounts.upiIds.map((entry) => ({ method: 'upi', entry }))}
          isFull={isListFull('upi', accounts)}
          isNew={getConfig('withdraw_config')?.upiNewTag}
          onAdd={() => addDestination('upi', accounts)}
        />
      )}
      {shown.bank && (
        <WithdrawlMethodCard
          {...shared}
          method="bank"
          destinations={accounts.bankAccounts.map((entry) => ({ method: 'bank', entry }))}
          isFull={isListFull('bank', accounts)}
          onAdd={() => addDestination('bank', accounts)}
        />
      )}
    </>
  );
}

const Waiting = () => (
  <View aria-busy style={styles.waiting}>
    <Shimmer width="100%" height={normalize(110)} style={styles.block} />
    <Shimmer width="100%" height={normalize(110)} style={styles.block} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  balance: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: normalize(8) },
  caption: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  link: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: normalize(48) },
  declaration: { textAlign: 'center' },
  waiting: { gap: normalize(12) },
  block: { borderRadius: normalize(16) },
});
