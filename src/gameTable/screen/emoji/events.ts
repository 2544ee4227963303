/*
 * Reports what happens in the emoji chat to analytics. Each function passes one event name and its
 * properties to `mixpanelEvent`. Players are described by their position at the table, looked up
 * at the time of the call, and not by their id.
 */
import { eventNames } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { JsUtils } from '@/src/core/JsUtils';
import type { EmoChatEvent } from '../../engine/ChatController';
import type { EmojiFtux } from '../../engine/GameTableState';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { getPlayerPosition } from '../players/playerPosition';

/**
 * The analytics events of the emoji chat. A "carousel" is the panel from which emojis are sent. "_DEV" events are
 * unused.
 */
export const MixpanelEvents = eventNames('analytics', {
  EMOJI_SEND_DEV: 'EMOJI_SEND_DEV',
  EMOJI_CONTAINER_CLICKED_DEV: 'EMOJI_CONTAINER_CLICKED_DEV',
  EMOJIS_INITIALIZED: 'MPF_EMOJIS_INITIALIZED',
  EMOJI_CAROUSEL_OPENED: 'MPF_EMOJI_CAROUSEL_OPENED',
  EMOJI_CAROUSEL_CLOSED: 'MPF_EMOJI_CAROUSEL_CLOSED',
  EMOJI_TAPPED: 'MPF_EMOJI_TAPPED',
  EMOJI_FTUX_SEEN: 'MPF_EMOJI_FTUX_SEEN',
});

/**
 * `timeTaken` is in milliseconds and ends once the catalogue is in the store. A load that fails
 * before that doesn't get as far as this call.
 */
export const emojisInitialized = (timeTaken: number) => mixpanelEvent(MixpanelEvents.EMOJIS_INITIALIZED, { timeTaken });

export const panelOpened = (carouselType: string, playerId: number) =>
  mixpanelEvent(MixpanelEvents.EMOJI_CAROUSEL_OPENED, { carouselType, playerPosition: getPlayerPosition(playerId) });

/**
 * Sending an emoji closes the panel first, so this event then comes before the one from
 * `emojiSent`.
 */
export const panelClosed = (playerId: number) =>
  mixpanelEvent(MixpanelEvents.EMOJI_CAROUSEL_CLOSED, { playerPosition: getPlayerPosition(playerId) });

/**
 * Only throwables have a `toPlayerId`. For self emojis and stickers it is null, and so is the
 * target's position.
 */
export const emojiSent = ({ emoji, fromPlayerId, toPlayerId }: EmoChatEvent) =>
  mixpanelEvent(MixpanelEvents.EMOJI_TAPPED, {
    ...JsUtils.flattenObject({ emoji }),
    fromPlayerPosition: getPlayerPosition(fromPlayerId),
    toPlayerPosition: toPlayerId ? getPlayerPosition(toPlayerId) : null,
    game_id: gameTableVariables.BattleId,
  });

/** The tutorial has drawn attention to an emoji button. */
export const emojiSuggested = ({ emojiType, forPlayerId, showBanner }: EmojiFtux) =>
  mixpanelEvent(MixpanelEvents.EMOJI_FTUX_SEEN, {
    type: emojiType,
    playerPosition: getPlayerPosition(forPlayerId),
    showBanner,
  });
