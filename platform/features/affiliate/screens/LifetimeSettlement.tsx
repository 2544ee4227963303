/*
 * Loads an affiliate's lifetime summary and profile into the shared affiliate store and draws them
 * as one breakdown that ends in the net commission. The two requests run separately, each with its
 * own call state. The name and follower count come from the profile and all amounts from the
 * summary, so the breakdown can appear before the profile has arrived. A failure of either request
 * can show the same error panel.
 */
import { useEffect, useEffectEvent } from 'react';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { countText, moneyText } from '../amounts';
import { AffiliateFigures } from '../components/AffiliateFigures';
import { Breakdown } from '../components/Breakdown';
import { TermsText } from '../components/TermsText';
import { fetchLifetimeSummary, fetchPersonalInfo } from '../influencerActions';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('lifetimeSettlement');

/** Shows how an affiliate's lifetime earnings are calculated. */
export function LifetimeSettlement({ navigation }: ScreenProps<'LifetimeSettlement'>) {
  const { lifetimeSummary: summary, personalInfo } = useAffiliate();
  const { influencer } = personalInfo;
  const state = useCallState(fetchLifetimeSummary);
  // A failed profile request counts as an error only if there is no record at all. With an older
  // record in the store, its name stays on the screen without an error.
  const isNameMissing = useCallState(fetchPersonalInfo) === 'failed' && !influencer;
  // Compared with undefined because earnings of 0 are a real result: they show the breakdown and
  // not the shimmer.
  const hasSummary = summary.netEarnings !== undefined;
  const refresh = () => dispatch(fetchLifetimeSummary());
  const loadName = () => {
    if (!influencer?.affliateEntityName) dispatch(fetchPersonalInfo());
  };
  // The affiliate's home screen has usually loaded both. Earnings of 0 are loaded again.
  const loadMissing = useEffectEvent(() => {
    loadName();
    if (!summary.netEarnings) refresh();
  });
  // One button serves both requests. If only the profile failed, the summary is not requested
  // again.
  const retry = () => {
    loadName();
    if (state === 'failed') refresh();
  };
  // Runs once when the screen opens. The effect event reads the store values of that moment, so
  // they need not be dependencies that would start the requests again.
  useEffect(() => loadMissing(), []);
  return (
    <Screen
      title={languagesJson.getValue('headerTitle', 'lifetimeSettlement')}
      onBack={navigation.goBack}
      refresh={{ start: refresh }}
    >
      {(state === 'failed' || isNameMissing) && <ApiFailed onRetry={retry} />}
      {!hasSummary && state !== 'failed' && (
        <Shimmer width="100%" height={normalize(380)} style={{ borderRadius: normalize(16) }} />
      )}
      {hasSummary && (
        <Breakdown
          head={
            <AffiliateFigures
              name={influencer?.affliateEntityName}
              followers={influencer?.totalActiveFollowers}
              earnings={summary.netEarnings}
            />
          }
          rows={[
            [text('followPaid'), countText(summary.followersPlayedPaidContest)],
            [text('overall'), moneyText(summary.followersUserCashBurnt)],
            [text('followWin'), moneyText(summary.followersWinnings)],
            [text('myEarning'), moneyText(summary.totalEarnings)],
            [text('tax'), moneyText(summary.tdsDeducted)],
          ]}
          total={[text('netCommission'), moneyText(summary.netEarnings)]}
        />
      )}
      <TermsText />
    </Screen>
  );
}
