import { useEffect, useEffectEvent, useState } from 'react';
import type { RouteName } from '@/platform';
import { useCurrentRoute } from '@/src/core/navigation';

/**
 * Here the player moves money, proves who they are, sets limits, asks for help or updates: a contest would lie over the
 * buttons for that.
 */
const BUSY_SCREENS: readonly string[] = [
  'InAppInfoScreen',
  'BecomeAnInfluencer',
  'SubmitProfile',
  'VellionHome',
  'PersonalDetails',
  'LifetimeSettlement',
  'MatchSettlements',
  'SettlementDetails',
  'Missions',
  'MissionDetails',
  'RedeemBonus',
  'AddCash',
  'AddCashSuccess',
  'AppUpdate',
  'immediateinappupdate',
  'TransactionDetails',
  'TransactionReports',
  'TdsCertificateReports',
  'WithdrawalDetails',
  'WithdrawCash',
  'WithdrawOffer',
  'withdrawalconfirmation',
  'withdrawalconfirmationgst',
  'BankVerification',
  'UpiVerification',
  'ResponsibleGaming',
  'KycUpdate',
  'UploadDocument',
  'PanRecheck',
  'PanDetails',
  'BankVerify',
  'VERIFICATION_SUCCESS',
  'AddressVerification',
  'StateSelection',
  'AadharVerification',
  'VoterIdVerification',
  'VerifyVoterDetails',
  'VerificationStatus',
  'InstantVerificationMethods',
  'InstantVerificationSuccess',
  'StoryScreen',
  'LanguageSelection',
  'VIPCallSupport',
  'Guide',
  'MyGamesDetails',
  'AddEmail',
  'UpdateProfile',
];

export const isBusyScreen = (route?: RouteName) => route !== undefined && BUSY_SCREENS.includes(route);

/** A dialog that asks into a contest also leads to the identity check, and must not stay open over it. */
export function useClosedByBusyScreen(close: () => void) {
  const route = useCurrentRoute();
  // A link may ask on any screen.
  const [askedOn] = useState(route);
  const isInTheWay = route !== askedOn && isBusyScreen(route);
  const giveWay = useEffectEvent(close);
  useEffect(() => {
    if (isInTheWay) giveWay();
  }, [isInTheWay]);
}
