/*
 * Fetches the tax calculation for the chosen withdrawal and shows it for confirmation.
 * `useTaxBreakdown` drives the content: a placeholder while loading, an error with a retry, or the
 * summary. The footer with the confirm button appears only together with the summary, so the
 * player cannot confirm amounts that are not on the screen.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { ConfirmFooter } from '../components/ConfirmFooter';
import { TransactionSummary } from '../components/TransactionSummary';
import { classicConfirmationBackPressed, confirmationClosed } from '../events';
import { confirmWithdrawal } from '../requestWithdrawal';
import { useChosenWithdrawal } from '../useChosenWithdrawal';
import { useTaxBreakdown } from '../useTaxBreakdown';
import type { TaxBreakdownInfo } from '../withdrawalRecords';

const ANALYTICS_FLOW = 'TDS calculation';

/** Asks to confirm a withdrawal from the classic wallet. The GST wallet has `WithdrawalConfirmationGST`. */
export function WithdrawalConfirmation({ navigation }: ScreenProps<'withdrawalconfirmation'>) {
  // May be undefined, which is why the footer below checks it before reading the destination.
  const chosen = useChosenWithdrawal();
  const { fetched, retry } = useTaxBreakdown(chosen);
  // The arrow function returns `confirmationClosed` without calling it. React takes the returned
  // function as the effect's cleanup and runs it when the screen unmounts, so nothing is sent on
  // opening.
  useEffect(() => confirmationClosed, []);
  const goBack = () => {
    classicConfirmationBackPressed();
    navigation.goBack();
  };
  // Translates the server's names into those of `confirmWithdrawal`. The amount passed on is the
  // one credited after tax, not the one requested: of ₹500 with ₹150 TDS, it is 350.
  const confirm = ({ w_amnt_crdt: amount, id, tds_final: tdsDeducted }: TaxBreakdownInfo) =>
    confirmWithdrawal({ amount, id, tdsDeducted });
  return (
    <Screen
      title="Confirm withdrawal amount"
      onBack={goBack}
      footer={
        chosen &&
        fetched.state === 'shown' && (
          <ConfirmFooter
            destination={chosen.destination}
            tds={fetched.value.tds_final}
            onConfirm={() => confirm(fetched.value)}
          />
        )
      }
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(159)} style={styles.waiting} />}
      {fetched.state === 'failed' && (
        <ApiFailed title={languagesJson.getValue('tds', 'failedToFetchData')} onRetry={retry} />
      )}
      {fetched.state === 'shown' && (
        <TransactionSummary
          withdrawalAmount={fetched.value.w_amnt_rqst}
          tdsApplicable={fetched.value.tds_final}
          creditAmount={fetched.value.w_amnt_crdt}
          flow={ANALYTICS_FLOW}
          calculation={{ withdrawalData: fetched.value }}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  waiting: { borderRadius: normalize(16) },
});
