import { VellionRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const BecomeAnInfluencer = lazyScreen(async () => (await import('./screens/BecomeAnInfluencer')).BecomeAnInfluencer);
const SubmitProfile = lazyScreen(async () => (await import('./screens/SubmitProfile')).SubmitProfile);
const VellionHome = lazyScreen(async () => (await import('./screens/VellionHome')).VellionHome);
const PersonalDetails = lazyScreen(async () => (await import('./screens/PersonalDetails')).PersonalDetails);
const LifetimeSettlement = lazyScreen(async () => (await import('./screens/LifetimeSettlement')).LifetimeSettlement);
const MatchSettlements = lazyScreen(async () => (await import('./screens/MatchSettlements')).MatchSettlements);
const SettlementDetails = lazyScreen(async () => (await import('./screens/SettlementDetails')).SettlementDetails);

/** The screens of the affiliate programme. Only links open it, for example in an advert; no menu contains it. */
export const getVellionStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={VellionRoutes.BECOME_AN_INFLUENCER.mobileRoute} component={BecomeAnInfluencer} />
    <Screen
      name={VellionRoutes.SUBMIT_PROFILE.mobileRoute}
      component={SubmitProfile}
      // A swipe would leave the form without asking whether to discard it.
      options={{ gestureEnabled: false }}
    />
    <Screen name={VellionRoutes.VELLION_HOME.mobileRoute} component={VellionHome} />
    <Screen name={VellionRoutes.PERSONAL_DETAILS.mobileRoute} component={PersonalDetails} />
    <Screen name={VellionRoutes.LIFETIME_SETTLEMENT.mobileRoute} component={LifetimeSettlement} />
    <Screen name={VellionRoutes.MATCH_SETTLEMENTS.mobileRoute} component={MatchSettlements} />
    <Screen name={VellionRoutes.SETTLEMENT_DETAILS.mobileRoute} component={SettlementDetails} />
  </>
);
