import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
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
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Loader } from '@/platform/ui/Loader';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { type OpenSheet, WithdrawCashSheet } from '../components/WithdrawCashSheet';
import { WithdrawForm } from '../components/WithdrawForm';
import { WithdrawPending } from '../components/WithdrawPending';
import * as events from '../events';
import { openNextStep } from '../openNextStep';
import { showObstacle } from '../popups';
import { outcomeOfPress } from '../pressContinue';
import { createWithdrawRequest } from '../requestWithdrawal';
import { useOpening } from '../useOpening';
import { useWithdrawForm } from '../useWithdrawForm';
import { beginWithdrawal, setWithdrawal, useWithdrawalInProgress, withdrawalInProgress } from '../withdrawalInProgress';
import { amountMeant } from '../withdrawalLimits';

const openTransactions = () => {
  events.transactionsOpened();
  navigate('AllTransactions', { data: 'WITHDRAWAL' });
};

/** Takes winnings out: how much, and where to. What comes of the request is shown here as well. */
export function WithdrawCash({ route, navigation }: ScreenProps<'WithdrawCash'>) {
  const withdrawal = useWithdrawalInProgress();
  const [sheet, setSheet] = useState<OpenSheet>();
  const [isAsking, setAsking] = useState(false);
  const isUnclear = withdrawal.state === 'unclear';

  const form = useWithdrawForm({
    search: route.params?.s_p,
    refreshTime: route.params?.refreshTime,
    isFixed: isAsking,
    onLoaded: ({ isWithdrawAllowed }) => {
      // Now it is known again what can be withdrawn.
      if (withdrawalInProgress().state === 'unclear') setWithdrawal({ state: 'none' });
      else if (isWithdrawAllowed === false) setSheet('dayLimit');
    },
  });
  const { accounts, blocks, destination } = form;
  const amount = amountMeant(form.amount);

  const goBack = () => {
    // The answer must not be lost: it may be the day's only withdrawal.
    if (withdrawalInProgress().state === 'sending') return;
    events.sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  useScreenBackKey(goBack);
  const isPlaceAllowed = useOpening({ goBack, isLoaded: accounts !== undefined, taxFree: form.taxFree });

  const lookAgain = useEffectEvent(() => {
    setSheet('unclear');
    void form.reload();
  });
  useEffect(() => {
    if (isUnclear) lookAgain();
  }, [isUnclear]);

  const proceed = async (hasAnsweredPaytm = false) => {
    if (!accounts || !destination || isAsking) return;
    const { isKycVerified = false } = platformState().profileStore;
    const mayWarnOfPaytm = !hasAnsweredPaytm && (getConfig('withdraw_config')?.paytmWarning?.shouldShow ?? true);
    const outcome = outcomeOfPress({ accounts, blocks, destination, isKycVerified, mayWarnOfPaytm });
    setSheet(outcome === 'dayLimit' || outcome === 'paytmWarning' ? outcome : undefined);
    if (outcome === 'dayLimit') return;
    events.continuePressed(destination.method, accounts.isKycRequired);
    switch (outcome) {
      case 'paytmWarning':
        events.paytmWarningShown();
        break;
      case 'withdrawAtOnce':
        if (beginWithdrawal({ destination, amount })) void createWithdrawRequest({ amount, id: null });
        break;
      case 'nextStep':
        events.amountSettled(form.presetAmount, amount);
        setAsking(true);
        await openNextStep({ destination, amount });
        setAsking(false);
        break;
      default:
        showObstacle(outcome, { amount, accounts, blocks }, destination.entry.status);
    }
  };

  const title = languagesJson.getValue('myWallet', 'withdraw');
  if (withdrawal.state === 'created') {
    return (
      <Screen title={title} onBack={goBack}>
        <WithdrawPending created={withdrawal.result} method={withdrawal.chosen.destination.method} />
      </Screen>
    );
  }
  return (
    <View style={styles.page}>
      <Screen
        title={title}
        onBack={goBack}
        headerEnd={<TransactionsLink />}
        refresh={{ isRunning: form.isLoading && accounts !== undefined, start: () => void form.reload() }}
        footer={
          <>
            <MainButton
              title={getWalletSwitchEnable() ? 'Continue' : title}
              disabled={!form.isReady || !isPlaceAllowed || isUnclear}
              isBusy={isAsking}
              onPress={() => void proceed()}
            />
            <Declaration />
          </>
        }
      >
        <WithdrawForm form={form} onHowItWorks={() => setSheet('howItWorks')} />
      </Screen>
      <Loader isLoading={withdrawal.state === 'sending'} text="Sending your request" />
      {/* Two open by themselves: they wait for the question of the location. */}
      {sheet && isPlaceAllowed && (
        <WithdrawCashSheet
          sheet={sheet}
          accounts={accounts}
          onClose={() => setSheet(undefined)}
          onWithdraw={() => void proceed(true)}
          onShowTransactions={openTransactions}
        />
      )}
    </View>
  );
}

const TransactionsLink = () => (
  <OpacitySurface onPress={openTransactions} style={styles.link}>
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

const styles = StyleSheet.create({
  page: { flex: 1 },
  link: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: normalize(48) },
  declaration: { textAlign: 'center' },
});
