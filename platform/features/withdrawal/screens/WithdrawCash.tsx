/*
 * Renders the withdrawal form, and replaces it with the result once the state of the withdrawal is
 * `created`. `useWithdrawScreen` holds the form, the open sheet and the step that follows; this
 * code turns them into props. `proceed` has two callers: the footer button, without arguments, and
 * the sheet, which adds that the player has seen the Paytm warning. The loader and the sheet are
 * siblings of the form's screen, drawn after it and so above it.
 */
import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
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
import { WithdrawCashSheet } from '../components/WithdrawCashSheet';
import { WithdrawForm } from '../components/WithdrawForm';
import { WithdrawPending } from '../components/WithdrawPending';
import { transactionsOpened } from '../events';
import { useWithdrawScreen } from '../useWithdrawScreen';

/**
 * Shared by the link in the header and by the sheet. It needs nothing from the component, so it
 * stands outside and keeps the same identity between renders.
 */
const openTransactions = () => {
  transactionsOpened();
  navigate('AllTransactions', { data: 'WITHDRAWAL' });
};

/** The withdraw screen: the player chooses the amount and the account. After the request, it shows the result. */
export function WithdrawCash({ route, navigation }: ScreenProps<'WithdrawCash'>) {
  // The hook gets `navigation.goBack` and returns its own `goBack`. Both screens below must use
  // the returned one, or the hook would not take part when the player leaves.
  const { withdrawal, form, sheet, setSheet, isContinuing, isLocationAllowed, canContinue, proceed, goBack } =
    useWithdrawScreen(route.params, navigation.goBack);
  // Read before the early return below, because React needs the same hooks in the same order on
  // each render, also when the state changes to `created`.
  const isFocused = useIsFocused();
  const title = languagesJson.getValue('myWallet', 'withdraw');
  // This check also narrows the type, which gives access to `result`. The form, the loader and the
  // sheet are not rendered in this state.
  if (withdrawal.state === 'created') {
    return (
      <Screen title={title} onBack={goBack}>
        <WithdrawPending created={withdrawal.result} method={withdrawal.chosen.destination.method} />
      </Screen>
    );
  }
  // The refresh indicator runs only when accounts are already there: on the first load
  // `form.accounts` is undefined, so it stays off, while a later reload turns it on. The view that
  // blocks touches draws nothing, and Android could remove such a view from the native hierarchy;
  // `collapsable={false}` keeps it there.
  return (
    <View style={styles.page}>
      <Screen
        title={title}
        onBack={goBack}
        headerEnd={<TransactionsLink disabled={isContinuing} />}
        refresh={{ isRunning: form.isLoading && form.accounts !== undefined, start: () => void form.reload() }}
        footer={
          <>
            <MainButton
              // With the GST wallet, the player may first have to choose an offer (`openNextStep.ts`).
              title={getWalletSwitchEnable() ? 'Continue' : title}
              disabled={!canContinue}
              isBusy={isContinuing}
              onPress={() => void proceed()}
            />
            <View style={styles.notes}>
              <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.centred}>
                {languagesJson.getValue('withdrawCashNew', 'oncePerDay')}
              </TXText>
              <Declaration />
            </View>
          </>
        }
      >
        <WithdrawForm form={form} onHowItWorks={() => setSheet('howItWorks')} />
        {/* Blocks touches on the form while the next step opens. Going back is still possible. */}
        {isContinuing && <View collapsable={false} style={StyleSheet.absoluteFill} />}
      </Screen>
      <Loader isLoading={withdrawal.state === 'sending'} text="Sending your request" customStyle={styles.loader} />
      {/* Some sheets open automatically, but not before the location check has passed, nor over another screen. */}
      {sheet && isLocationAllowed && isFocused && (
        <WithdrawCashSheet
          sheet={sheet}
          accounts={form.accounts}
          onClose={() => setSheet(undefined)}
          onWithdraw={() => void proceed({ hasSeenPaytmWarning: true })}
          onShowTransactions={openTransactions}
        />
      )}
    </View>
  );
}

/**
 * Disabled while the next step opens, as the view that blocks touches covers the content of the
 * screen and not its header. Without this, a tap could open the transactions in the middle of that
 * step.
 */
const TransactionsLink = ({ disabled }: { disabled: boolean }) => (
  <OpacitySurface disabled={disabled} onPress={openTransactions} style={styles.link}>
    <TXText type={fontType.BC_12} weight={FONTS.medium}>
      {languagesJson.getValue('myWallet', 'all')}
    </TXText>
    <Icon name="caret-right" size={normalize(12)} />
  </OpacitySurface>
);

/**
 * The states come from the store and are inserted into the sentence as they are. Being a component
 * of its own, it subscribes to this one value, so a change of it does not render the whole
 * withdraw screen again.
 */
function Declaration() {
  const restrictedStates = useSelector((state: PlatformState) => state.splashStore.restrictedStates);
  return (
    <TXText type={fontType.BC_10} color={THEME.faintText} style={styles.centred}>
      I’m 18+ and not resident of {restrictedStates}
    </TXText>
  );
}

/**
 * `page` must fill the height, since the screen, the loader and the sheet share it as their
 * parent. The last two digits of the loader's colour are its opacity: D9 is 217 of 255, about 85%,
 * so the form stays faintly visible below it.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  link: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: normalize(48) },
  notes: { gap: normalize(2) },
  centred: { textAlign: 'center' },
  loader: { backgroundColor: '#000000D9' },
});
