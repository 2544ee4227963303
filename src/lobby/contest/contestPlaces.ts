import { useEffect, useEffectEvent, useState } from 'react';
import type { RouteName } from '@/platform';
import { useCurrentRoute } from '@/src/core/navigation';

/**
 * On these screens players move money, verify their identity, set limits, ask for help or update the app. A floating
 * contest would cover the buttons.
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

/** Closes a contest's dialog when a busy screen opens: it can lead to the identity check, and must not cover it. */
export function useClosedByBusyScreen(close: () => void) {
  const route = useCurrentRoute();
  // A link can open the dialog on any screen.
  const [openedOn] = useState(route);
  const isInTheWay = route !== openedOn && isBusyScreen(route);
  const closeDialog = useEffectEvent(close);
  useEffect(() => {
    if (isInTheWay) closeDialog();
  }, [isInTheWay]);
}
