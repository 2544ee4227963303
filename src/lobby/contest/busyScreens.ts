import { useEffect, useEffectEvent, useState } from 'react';
import type { RouteName } from '@/platform';
import { useCurrentRoute } from '@/src/core/navigation';

/**
 * Screens on which contests must not disturb the player, most of them about money, identity checks, missions or the
 * affiliate programme. The card that offers a contest would cover their buttons, so it is hidden there.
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

/** Closes a contest's dialog when a busy screen opens, such as the identity check that its play button can lead to. */
export function useClosedByBusyScreen(close: () => void) {
  const route = useCurrentRoute();
  // A link can open the dialog while a busy screen is already visible: then it stays open.
  const [initialRoute] = useState(route);
  const isInTheWay = route !== initialRoute && isBusyScreen(route);
  const closeDialog = useEffectEvent(close);
  useEffect(() => {
    if (isInTheWay) closeDialog();
  }, [isInTheWay]);
}
