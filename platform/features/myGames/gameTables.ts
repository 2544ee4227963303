import { APP_TYPE } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { languagesJson } from '@/platform/i18n/languagesJson';

// These tables name the platform's games differently. CASUAL_GAME, CASUAL and "Battle" all mean Zave.

/** The numbers of the games in this feature and in the configuration of variants. */
export const GAME_TAB = { RUMMY: 1, POKER: 2, CASUAL_GAME: 3, FANTASY: 4 } as const;
export type GameTab = (typeof GAME_TAB)[keyof typeof GAME_TAB];

/** The names of the games in the parameter `gameTypesList` of the screen `MyGames`. */
export const GAME_TYPE = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL_GAME: 'Battle', FANTASY: 'Fantasy' } as const;
export type GameType = (typeof GAME_TYPE)[keyof typeof GAME_TYPE];

/** The name of each app's own game, by `APP_TYPE`. */
const GAME_SOURCE = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL: 'Battle', FANTASY: 'Fantasy' } as const;

export const STATUS_TAB = { LIVE_AND_UPCOMING: 'LIVE_AND_UPCOMING', FINISHED: 'FINISHED' } as const;
export type StatusTab = keyof typeof STATUS_TAB;

/** The names of the games in the server's URLs. */
export const GAME_SPORT: Partial<Record<GameTab, string>> = {
  [GAME_TAB.RUMMY]: 'RUMMY',
  [GAME_TAB.POKER]: 'POKER',
  [GAME_TAB.CASUAL_GAME]: 'CASUAL',
};

/** The variant numbers in game records. Requests for lists use other numbers: those of `getDropDownItems`. */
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

/** The numbers of the games in problem reports (`idType`). */
export const HELP_GAME_ID: Record<GameTab, number> = {
  [GAME_TAB.RUMMY]: 5,
  [GAME_TAB.CASUAL_GAME]: 6,
  [GAME_TAB.FANTASY]: 7,
  [GAME_TAB.POKER]: 8,
};
/** The minimum length of the description in a problem report. */
export const DEFAULT_ISSUE_CHARACTER_LIMIT = 25;

export const MATCH_DATA_COUNT_PER_RESPONSE = 10;
/** How near the end of the list the next page is loaded, in multiples of the list's visible height. */
export const ON_END_REACHED_THRESHOLD = 0.2;

/** The variant number that requests the games of all variants. */
export const ALL_VARIANTS = 50;

export interface GameFilter {
  name: GameType;
  title: string;
  index: GameTab;
}

const RUMMY: GameFilter = { name: 'Rummy', title: 'Rummy', index: GAME_TAB.RUMMY };
const POKER: GameFilter = { name: 'Poker', title: 'Poker', index: GAME_TAB.POKER };
const BATTLE: GameFilter = { name: 'Battle', title: 'Zave', index: GAME_TAB.CASUAL_GAME };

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

/** Returns the variants of each game, such as "Tournaments", by `GAME_TAB`. Only the dropdown has an entry "All". */
export function getDropDownItems(): Record<string, VariantItem[] | undefined> {
  const itemsByGame = Object.entries(getConfig('mygames_dropdown') ?? {}).map(([game, list]) => {
    const items = (Array.isArray(list) ? list : []).filter(
      (item): item is VariantItem => typeof item?.label === 'string' && typeof item.value === 'number',
    );
    return [game, showTabsForVariants() ? items.filter(({ label }) => label !== 'All') : items];
  });
  return Object.fromEntries(itemsByGame);
}
