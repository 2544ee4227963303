import { APP_TYPE } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { languagesJson } from '@/platform/i18n/languagesJson';

/** The number of a game type, as used by this feature and its server calls. */
export const GAME_TAB = { RUMMY: 1, POKER: 2, CASUAL_GAME: 3, FANTASY: 4 } as const;
export type GameTab = (typeof GAME_TAB)[keyof typeof GAME_TAB];

export const GAME_TYPE = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL_GAME: 'Battle', FANTASY: 'Fantasy' } as const;
export type GameType = (typeof GAME_TYPE)[keyof typeof GAME_TYPE];

const GAME_SOURCE = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL: 'Battle', FANTASY: 'Fantasy' } as const;

export const STATUS_TAB = { LIVE_AND_UPCOMING: 'LIVE_AND_UPCOMING', FINISHED: 'FINISHED' } as const;
export type StatusTab = keyof typeof STATUS_TAB;

/** The name of a game type in the server's URLs. */
export const GAME_SPORT: Partial<Record<GameTab, string>> = { 1: 'RUMMY', 2: 'POKER', 3: 'CASUAL' };

/** The variant numbers in game records. Requests for lists use different ones. */
export const MY_GAMES_VARIANT = {
  RUMMY_POINTS: 1,
  RUMMY_POOL: 2,
  RUMMY_DEALS: 3,
  RUMMY_TOURNAMENT: 99,
  POKER_NLHE: 101,
  POKER_PLO: 102,
  POKER_PLO5: 103,
  POKER_TOURNAMENT: 199,
  CASUAL_BATTLE: 200,
  CASUAL_TOURNAMENT: 201,
} as const;

/** The type of a reported game's ID. */
export const HELP_GAME_ID: Record<GameTab, number> = { 1: 5, 3: 6, 4: 7, 2: 8 };
export const DEFAULT_ISSUE_CHARACTER_LIMIT = 25;

export const MATCH_DATA_COUNT_PER_RESPONSE = 10;
/** In multiples of the visible length. */
export const ON_END_REACHED_THRESHOLD = 0.2;

/** The variant number that stands for all variants. */
export const ALL_VARIANTS = 50;

export interface GameFilter {
  name: GameType;
  title: string;
  index: GameTab;
}

const RUMMY: GameFilter = { name: 'Rummy', title: 'Rummy', index: 1 };
const POKER: GameFilter = { name: 'Poker', title: 'Poker', index: 2 };
const BATTLE: GameFilter = { name: 'Battle', title: 'Zave', index: 3 };

/** Returns the filters for those of the given games that this edition offers. */
export function gameFiltersOf(names: readonly GameType[]): GameFilter[] {
  const offered = isPaidPlaystoreFlavour() ? [RUMMY, BATTLE] : [RUMMY, POKER, BATTLE];
  return names.flatMap((requested) => offered.filter(({ name }) => name === requested));
}

const isCasualApp = () => TorvexPlatform.getAppType() === APP_TYPE.CASUAL;

export const getDefaultGameList = (): GameType[] => [GAME_SOURCE[TorvexPlatform.getAppType() ?? 'CASUAL']];

export const getStatusTabsToShow = (): StatusTab[] =>
  isCasualApp() ? ['FINISHED'] : ['LIVE_AND_UPCOMING', 'FINISHED'];

export const statusTabs = (): { key: StatusTab; title: string }[] =>
  getStatusTabsToShow().map((key) => ({
    key,
    title: languagesJson.getValue('mymatches', key === 'FINISHED' ? 'finished' : 'liveAndUpcoming'),
  }));

/** Whether variants are shown as tabs rather than in a dropdown. */
export const showTabsForVariants = isCasualApp;

export interface VariantItem {
  label: string;
  value: number;
}

/** Returns the variants of each game, by its number. Tabs don't include "All". */
export function getDropDownItems(): Record<string, VariantItem[] | undefined> {
  const lists = Object.entries(getConfig('mygames_dropdown') ?? {}).map(([game, list]) => {
    const items = (Array.isArray(list) ? list : []).filter(
      (item): item is VariantItem => typeof item?.label === 'string' && typeof item.value === 'number',
    );
    return [game, showTabsForVariants() ? items.filter(({ label }) => label !== 'All') : items];
  });
  return Object.fromEntries(lists);
}
