import type { RestPayload } from '@/protocol/lobbyRest';
import { BATTLE_RESULT_TYPE, UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { TEMPLATES, type Template } from '@/server/matchmaking/templateList';
import { WITHDRAWAL } from '../ledger/reasons';
import { LIMITS } from '../withdrawals/withdrawalLimits';
import type { World } from '../world';
import { type TileInit, tileFor } from './tiles';

/** A tap on an offer begins the search at once, so nothing is offered that asks or waits first. */
const isPlain = ({ contest, hours, brokenLine, paysCredits, confirmsCredits, hasGuests }: Template) =>
  hasGuests && !contest && !hours && !brokenLine && !paysCredits && !confirmsCredits;

/** What to play next: the same again and a dearer one, or two quick battles in place of a contest without players. */
export function offersFor(world: World, userId: number, request: RestPayload<'UpsellRequest'>, isFreeApp: boolean) {
  const { templates, ledger, searches } = world;
  const played = templates.find(request.templateId);
  const isTimeOut = request.upsellEventType === UPSELL_EVENT_TYPE.SEARCH_TIMEOUT;
  const paid = templates
    .all()
    .filter((template) => isPlain(template) && template.fee > 0 && template.players === 2)
    .sort((a, b) => a.fee - b.fee);
  const dearer = paid.find(({ fee }) => fee > (played?.fee ?? 0));
  const wanted = isTimeOut || !played ? [templates.find(TEMPLATES.duel10.id), dearer] : [played, dearer];
  const offered = wanted
    .filter((template) => template !== undefined)
    .filter((template) => (!isFreeApp || template.fee === 0) && !searches.closedFor(userId, template));
  const hasWon = request.resultType === BATTLE_RESULT_TYPE.WIN && request.winAmount > 0;
  const isFirst = !ledger.history(userId).some(({ reason }) => reason === WITHDRAWAL);
  const firstWithdrawalAllowed = hasWon && isFirst && ledger.balances(userId).winnings >= LIMITS.least;
  const tiles = [...new Set(offered)].map((template, index) => offer(tileFor(world, template, userId), index));
  // Beside the withdrawal the app shows the last one alone: who has won may play the same again.
  return { battleTileList: firstWithdrawalAllowed ? tiles.reverse() : tiles, firstWithdrawalAllowed };
}

const offer = (tile: TileInit, index: number): TileInit => ({
  ...tile,
  upsellType: index === 0 ? 'GREEN' : 'YELLOW',
  upsellText: tile.entryValue ? `Play for ₹${tile.entryValue}` : 'Play for free',
});
