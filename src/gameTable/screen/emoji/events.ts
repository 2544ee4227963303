import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { JsUtils } from '@/src/core/JsUtils';
import type { EmoChatEvent } from '../../engine/ChatController';
import type { EmojiFtux } from '../../engine/GameTableState';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { getPlayerPosition } from '../players/playerPosition';

/** What product analytics hears of the emoji chat: one function for each moment, in the reports' own names. */

export const emojisInitialized = (timeTaken: number) => mixpanelEvent(MixpanelEvents.EMOJIS_INITIALIZED, { timeTaken });

export const panelOpened = (carouselType: string, playerId: number) =>
  mixpanelEvent(MixpanelEvents.EMOJI_CAROUSEL_OPENED, { carouselType, playerPosition: getPlayerPosition(playerId) });

export const panelClosed = (playerId: number) =>
  mixpanelEvent(MixpanelEvents.EMOJI_CAROUSEL_CLOSED, { playerPosition: getPlayerPosition(playerId) });

export const emojiSent = ({ emoji, fromPlayerId, toPlayerId }: EmoChatEvent) =>
  mixpanelEvent(MixpanelEvents.EMOJI_TAPPED, {
    ...JsUtils.flattenObject({ emoji }),
    fromPlayerPosition: getPlayerPosition(fromPlayerId),
    toPlayerPosition: toPlayerId ? getPlayerPosition(toPlayerId) : null,
    game_id: gameTableVariables.BattleId,
  });

export const emojiSuggested = ({ emojiType, forPlayerId, showBanner }: EmojiFtux) =>
  mixpanelEvent(MixpanelEvents.EMOJI_FTUX_SEEN, {
    type: emojiType,
    playerPosition: getPlayerPosition(forPlayerId),
    showBanner,
  });
