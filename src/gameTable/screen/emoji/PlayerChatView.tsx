import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useBackKey } from '@/device/useBackKey';
import { normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { ChatController, type EmoChatEvent } from '../../engine/ChatController';
import { EmojiType } from '../../engine/EmojiType';
import { EmojiWalkthroughController } from '../../engine/walkthroughs/EmojiWalkthroughController';
import { usePlayerPosition } from '../players/playerPosition';
import { departureOf } from '../players/seating';
import { GlobalTouchController, type TouchedPlayer, TouchType } from '../touch/GlobalTouchController';
import { ContentBubble } from './ContentBubble';
import { buttonPlace, PositionUtil, panelPlace } from './chatPlaces';
import { EmoCarousel } from './EmoCarousel';
import { EmoChat } from './EmoChat';
import { EmojiUtils } from './EmojiUtils';
import { getEmoji } from './emojiCatalogue';
import { emojiSent, panelClosed } from './events';
import { FadeView } from './FadeView';

const touchController = GlobalTouchController.getInstance();
/** While a panel is open, taps on these only close it, except on the player's own die and on pawns that can move. */
const PANEL_CLOSING_TOUCHES = [TouchType.BOARD, TouchType.DICE];

/** The emoji button at a player's picture, and the panel that it opens. Hidden for players who are out. */
export function PlayerChatView({ playerId }: { playerId: number }) {
  const { homePlayer = 0, playerDead } = useShallowSelector(({ gameTable }) => ({
    homePlayer: gameTable.userInfo.playerId,
    playerDead: departureOf(gameTable, playerId) !== undefined,
  }));
  return playerDead ? null : <Chat playerId={playerId} homePlayer={homePlayer} />;
}

interface ChatProps {
  playerId: number;
  /** The id of this device's user. */
  homePlayer: number;
}

function Chat({ playerId, homePlayer }: ChatProps) {
  const isUser = playerId === homePlayer;
  const { playerQuadrant } = usePlayerPosition(playerId);
  const isInFlight = useThrowInFlight(playerId, homePlayer);
  const { isOpen, toggle, close } = usePanel(playerId, isUser, isInFlight);

  const send = (emoji: EmoChatEvent['emoji']) => {
    close();
    const toPlayerId = emoji.type === EmojiType.THROWABLE ? playerId : null;
    const event = { fromPlayerId: homePlayer, emoji, toPlayerId };
    const isSentToOthers = true;
    ChatController.getInstance().emitEmoChatEvent(event, isSentToOthers);
    emojiSent(event);
    EmojiWalkthroughController.onEmojiTap();
  };

  const isLeft = PositionUtil.isLeftQuadrant(playerQuadrant);
  const arrowFromEdge = normalize(16);
  return (
    <>
      <FadeView isVisible={!isInFlight} fadeInMs={50} fadeOutMs={650} style={buttonPlace(playerQuadrant)}>
        <EmoChat playerId={playerId} isUser={isUser} onPress={toggle} />
      </FadeView>
      <FadeView isVisible={isOpen} fadeInMs={150} fadeOutMs={150} style={[styles.panel, panelPlace(playerQuadrant)]}>
        <ContentBubble
          arrowPosition={PositionUtil.isTopQuadrant(playerQuadrant) ? 'top' : 'bottom'}
          arrowPositionFromLeft={isLeft ? arrowFromEdge : undefined}
          arrowPositionFromRight={isLeft ? undefined : arrowFromEdge}
        >
          <EmoCarousel playerId={playerId} isUser={isUser} onEmojiPress={send} />
        </ContentBubble>
      </FadeView>
    </>
  );
}

/** Opens and closes a player's panel. A tap on the board, a die or another player's picture closes it. */
function usePanel(playerId: number, isUser: boolean, isInFlight: boolean) {
  const [isOpen, setIsOpen] = useState(false);
  const open = () => {
    touchController.emitTouchEvent(TouchType.EMOJI_BUTTON);
    setIsOpen(true);
    EmojiWalkthroughController.onEmojiClick(isUser ? EmojiType.SELF_MOJI : EmojiType.THROWABLE);
  };
  const close = () => {
    setIsOpen(false);
    panelClosed(playerId);
  };
  useBackKey(close, isOpen);
  const toggle = () => {
    if (isOpen) close();
    else if (!isInFlight) open();
  };

  const onTouch = useEffectEvent((type: TouchType, touched?: TouchedPlayer) => {
    if (isOpen) {
      // Only keys and screen readers can press a picture now. That opens its panel, which closes this one.
      if (type !== TouchType.PROFILE_IMAGE) close();
      return;
    }
    // An opponent's die can't be rolled, so a tap on it does the same as one on the picture.
    const opensPanel = type === TouchType.PROFILE_IMAGE || (type === TouchType.DICE && !isUser);
    if (opensPanel && touched?.playerId === playerId) toggle();
  });
  useEffect(() => {
    const listeners = Object.values(TouchType).map((type) => ({
      types: [type],
      listener: (touched?: TouchedPlayer) => onTouch(type, touched),
    }));
    for (const { types, listener } of listeners) touchController.subscribeToTouchEvent(types, listener);
    return () => {
      for (const { types, listener } of listeners) touchController.removeTouchEventSubscriber(types, listener);
    };
  }, []);

  useEffect(() => {
    if (!isOpen) return;
    touchController.enableTouchListeners(PANEL_CLOSING_TOUCHES);
    return () => touchController.disableTouchListeners(PANEL_CLOSING_TOUCHES);
  }, [isOpen]);
  return { isOpen, toggle, close };
}

/** Whether the user's last throw at this opponent still flies. Until it lands, the user can't throw at them again. */
function useThrowInFlight(playerId: number, homePlayer: number) {
  const [isInFlight, setIsInFlight] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const onThrow = async ({ emoji, toPlayerId }: EmoChatEvent) => {
      if (emoji.type !== EmojiType.THROWABLE || toPlayerId !== playerId) return;
      setIsInFlight(true);
      const duration = EmojiUtils.getEmojiDuration(await getEmoji(emoji));
      timer = setTimeout(() => setIsInFlight(false), duration);
    };
    const listener = (event: EmoChatEvent) => void onThrow(event);
    ChatController.getInstance().setEmojiEventSubscriber(homePlayer, listener);
    return () => {
      clearTimeout(timer);
      ChatController.getInstance().removeEmojiEventSubscriber(homePlayer, listener);
    };
  }, [playerId, homePlayer]);
  return isInFlight;
}

const styles = StyleSheet.create({ panel: { zIndex: 2 } });
