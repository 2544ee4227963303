import type { Settings } from '../config/settings';
import { inPaise } from '../ledger/ledger';
import type { TableOptions } from '../match/Tables';
import type { Person } from '../match/tableView';
import type { Template } from './templateList';
import { termsOf } from './termsOf';

const MINUTE_MS = 60_000;
/**
 * How long a match lasts, by variant: the lobby lists 300 to 303 as "Fast", 228 and 229 as "Classic". Pictures show
 * these times too (`art/pages.mjs`, `art/tables/lobby.mjs`).
 */
const MATCH_MINUTES: Record<Template['gameId'], number> = { 300: 4, 302: 4, 303: 2, 228: 8, 229: 10 };
/** How long a match waits for players whose connection is simulated as broken. Short, because they never arrive. */
const BROKEN_CONNECTION_ARRIVAL_MS = 10_000;

export const matchMsOf = ({ gameId }: Template) => MATCH_MINUTES[gameId] * MINUTE_MS;

/** Returns the options for the table of a battle whose players have been found. */
export function tableOptions(
  template: Template,
  userIds: number[],
  guests: Person[],
  settings: Settings,
): TableOptions {
  const { id, players, prizes, paysCredits, brokenConnection } = template;
  return {
    templateId: String(id),
    players,
    userIds,
    guests,
    entry: termsOf(template, settings),
    prizes: prizes.map(inPaise),
    prizeBalanceType: paysCredits ? 'discountCredit' : 'winnings',
    brokenConnection,
    settings: {
      matchMs: matchMsOf(template),
      ...(brokenConnection && { arrivalMs: BROKEN_CONNECTION_ARRIVAL_MS }),
    },
  };
}
