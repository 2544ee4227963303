import { eventNames } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

export const MixpanelEvents = eventNames('analytics', {
  CASUAL_TOURNAMENT_MATCH_START_FAIL: 'MPF_CASUAL_TOURNAMENT_MATCH_START_FAIL',
  CLICK_CASUAL_TOURNAMENT_CTA: 'MPF_CLICK_CASUAL_TOURNAMENT_CTA',
  TOURNAMENT_REMIND_ME_CLICK: 'MPF_TOURNAMENT_REMIND_ME_CLICK',
  JOIN_TOURNAMENT_WAITLISTED: 'MPF_JOIN_TOURNAMENT_WAITLISTED',
  TOURNAMENT_JOIN: 'MPF_TOURNAMENT_JOIN',
  UNREGISTER_TOURNAMENT: 'MPF_UNREGISTER_TOURNAMENT',
  CLICK_CASUAL_TOURNAMENT_SUBTAB: 'MPF_CLICK_CASUAL_TOURNAMENT_SUBTAB',
  CLICK_CASUAL_TOURNAMENT_DETAILS: 'MPF_CLICK_CASUAL_TOURNAMENT_DETAILS',
  TOURNAMENT_ROUND_NOTIFICATION: 'MPF_TOURNAMENT_ROUND_NOTIFICATION',
  RECEIVED_TOURNAMENT_ROUND_START: 'MPF_RECEIVED_TOURNAMENT_ROUND_START',
  CLICK_TOURNAMENT_FLOATING_BUTTON: 'MPF_CLICK_TOURNAMENT_FLOATING_BUTTON',
});

const GAME = 'VEVO';

type TournamentButton = 'REMIND ME' | 'JOIN' | 'JOIN_WAITLISTED' | 'UNREGISTER';

export const buttonPressed = (CTA: TournamentButton, tournament: CasualTournament, isDetail: boolean) =>
  mixpanelEvent(MixpanelEvents.CLICK_CASUAL_TOURNAMENT_CTA, {
    CTA,
    TournamentId: String(tournament.tournamentId),
    name: tournament.desc?.name ?? '',
    entryFee: tournament.prizeInfo?.entryFee,
    game: GAME,
    registrationEndTime: tournament.scheduleInfo?.registrationEndTime,
    source: isDetail ? 'DETAIL' : 'LOBBY',
  });

export const subTabPressed = (subtab: string) =>
  mixpanelEvent(MixpanelEvents.CLICK_CASUAL_TOURNAMENT_SUBTAB, { GAME, subtab });

/** `tournament` is missing if the card of its round was tapped before the record was loaded. */
export const detailOpened = (TournamentId: string, tournament?: CasualTournament) =>
  mixpanelEvent(MixpanelEvents.CLICK_CASUAL_TOURNAMENT_DETAILS, {
    TournamentId,
    name: tournament?.desc?.name ?? '',
    prizePool: tournament?.prizeInfo?.prizePool,
    entryFee: tournament?.prizeInfo?.entryFee,
    game: GAME,
    registrationEndTime: tournament?.scheduleInfo?.registrationEndTime,
    tournamentState: tournament?.desc?.state,
  });
