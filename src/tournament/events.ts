import type { CasualTournament } from '@/protocol/lobbyRecords';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

/** What the analytics services hear of the tournaments, one function for each moment. */

const GAME = 'VEVO';

export type TournamentButton = 'REMIND ME' | 'JOIN' | 'JOIN_WAITLISTED' | 'UNREGISTER';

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

/** With what the list knows of it. */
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
