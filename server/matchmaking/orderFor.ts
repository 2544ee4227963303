import type { Settings } from '../config/settings';
import { inPaise } from '../ledger/ledger';
import type { TableOrder } from '../match/Tables';
import type { Person } from '../match/tableView';
import type { Template } from './templateList';
import { termsOf } from './termsOf';

const MINUTE_MS = 60_000;
/** Drawn pictures repeat them (`art/pages.mjs`, `art/tables/lobby.mjs`). */
const MATCH_MINUTES: Record<Template['gameId'], number> = { 300: 4, 302: 4, 303: 2, 228: 8, 229: 10 };
/** Shorter than usual: whoever tries this knows that nobody will come. */
const BROKEN_LINE_MS = 10_000;

/** How long a battle's match lasts. */
export const matchMsOf = ({ gameId }: Template) => MATCH_MINUTES[gameId] * MINUTE_MS;

/** The table for a battle whose players have been found. */
export function orderFor(template: Template, userIds: number[], guests: Person[], settings: Settings): TableOrder {
  const { id, players, prizes, paysCredits, brokenLine } = template;
  return {
    templateId: String(id),
    players,
    userIds,
    guests,
    entry: termsOf(template, settings),
    prizes: prizes.map(inPaise),
    prizePurse: paysCredits ? 'discountCredit' : 'winnings',
    brokenLine,
    settings: {
      matchMs: matchMsOf(template),
      ...(brokenLine && { arrivalMs: BROKEN_LINE_MS }),
    },
  };
}
