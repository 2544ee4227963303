import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { IS_FREE_APP } from '@/src/core/environment';

/** A tab above the lobby's list of tournaments. */
interface SubTab {
  title: string;
  /** The tab's name in links. */
  link?: string;
  includes: (tournament: CasualTournament) => boolean;
  /** Shown when the tab has no tournaments, above a button such as "View All Tournaments". */
  emptyText: string;
}

const stateOf = ({ desc }: CasualTournament) => desc?.state ?? TournamentState.INIT;
const userStateOf = ({ userInfo }: CasualTournament) => userInfo?.userState ?? UserTournamentState.NOT_JOINED;

const ALL: SubTab = {
  title: 'All',
  includes: () => true,
  emptyText: IS_FREE_APP
    ? 'Tournaments will appear here shortly! Play a few battles in the meantime'
    : 'Tournaments will appear here shortly! Play a few cash games in the meanwhile',
};
const JOIN_NOW: SubTab = {
  title: 'Join now',
  link: 'JOIN',
  includes: (tournament) =>
    stateOf(tournament) === TournamentState.REGISTRATION_STARTED &&
    userStateOf(tournament) === UserTournamentState.NOT_JOINED,
  emptyText: 'No tournaments to Join now yet!\nYou can check other tournaments',
};
const FREE: SubTab = {
  title: 'Free',
  link: 'FREE',
  includes: ({ prizeInfo }) => !prizeInfo?.entryFee,
  emptyText: 'No free tournaments yet!\nYou can play other tournaments',
};
const JOINED: SubTab = {
  title: 'Joined',
  link: 'JOINED',
  // Tournaments that are not over, and that the player has joined in any way: with a seat, on the waitlist, eliminated.
  includes: (tournament) =>
    stateOf(tournament) < TournamentState.SETTLED && userStateOf(tournament) > UserTournamentState.NOT_JOINED,
  emptyText: 'No joined tournaments yet!\nYou can join tournaments from',
};

/** The free edition only has free tournaments. */
export const SUB_TABS: readonly SubTab[] = IS_FREE_APP ? [ALL, JOIN_NOW, JOINED] : [ALL, JOIN_NOW, FREE, JOINED];

/** Returns the tab that the link names, or else the one with all tournaments. */
export const subTabOfLink = (link: string | undefined) =>
  Math.max(
    0,
    SUB_TABS.findIndex((subTab) => subTab.link && subTab.link === link),
  );

/** Sorts tournaments by the position that the server has given them, then by id. */
export const sortTournaments = (tournaments: readonly CasualTournament[]) =>
  [...tournaments].sort(
    (one, other) => one.sortingPosition - other.sortingPosition || one.tournamentId - other.tournamentId,
  );
