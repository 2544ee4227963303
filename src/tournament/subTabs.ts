import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { IS_FREE_APP } from '@/src/core/environment';

interface SubTab {
  title: string;
  /** As links name it. */
  link?: string;
  admits: (tournament: CasualTournament) => boolean;
  /** Where it has none to show. */
  emptyText: string;
}

const stateOf = ({ desc }: CasualTournament) => desc?.state ?? TournamentState.INIT;
const userStateOf = ({ userInfo }: CasualTournament) => userInfo?.userState ?? UserTournamentState.NOT_JOINED;

const ALL: SubTab = {
  title: 'All',
  admits: () => true,
  emptyText: IS_FREE_APP
    ? 'Tournaments will appear here shortly! Play a few battles in the meantime'
    : 'Tournaments will appear here shortly! Play a few cash games in the meanwhile',
};
const JOIN_NOW: SubTab = {
  title: 'Join now',
  link: 'JOIN',
  admits: (tournament) =>
    stateOf(tournament) === TournamentState.REGISTRATION_STARTED &&
    userStateOf(tournament) === UserTournamentState.NOT_JOINED,
  emptyText: 'No tournaments to Join now yet!\nYou can check other tournaments',
};
const FREE: SubTab = {
  title: 'Free',
  link: 'FREE',
  admits: ({ prizeInfo }) => !prizeInfo?.entryFee,
  emptyText: 'No free tournaments yet!\nYou can play other tournaments',
};
const JOINED: SubTab = {
  title: 'Joined',
  link: 'JOINED',
  admits: (tournament) =>
    stateOf(tournament) < TournamentState.SETTLED && userStateOf(tournament) > UserTournamentState.NOT_JOINED,
  emptyText: 'No joined tournaments yet!\nYou can join tournaments from',
};

/** The free edition has nothing but free ones. */
export const SUB_TABS: readonly SubTab[] = IS_FREE_APP ? [ALL, JOIN_NOW, JOINED] : [ALL, JOIN_NOW, FREE, JOINED];

/** All of them when the link names none. */
export const subTabOfLink = (link: string | undefined) =>
  Math.max(
    0,
    SUB_TABS.findIndex((subTab) => subTab.link && subTab.link === link),
  );

/** In the server's order; those that share a place by their ids. */
export const inOrder = (tournaments: readonly CasualTournament[]) =>
  [...tournaments].sort(
    (one, other) => one.sortingPosition - other.sortingPosition || one.tournamentId - other.tournamentId,
  );
