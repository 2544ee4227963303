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

const touches = GlobalTouchController.getInstance();
/** While a panel is open, these taps should only close it. So far only `BoardTouchListener` catches them, for BOARD. */
const PANEL_CLOSING_TOUCHES = [TouchType.BOARD, TouchType.DICE];

/** The emojis that the player can send, or throw at an opponent. Hidden for players who are out. */
export function PlayerChatView({ playerId }: { playerId: number }) {
  const { homePlayer = 0, playerDead } = useShallowSelector(({ gameTable }) => ({
    homePlayer: gameTable.userInfo.playerId,
    playerDead: departureOf(gameTable, playerId) !== undefined,
  }));
  return playerDead ? null : <Chat playerId={playerId} homePlayer={homePlayer} />;
}

function Chat({ playerId, homePlayer }: { playerId: number; homePlayer: number }) {
  const isUser = playerId === homePlayer;
  const { playerQuadrant } = usePlayerPosition(playerId);
  const isInFlight = useThrowInFlight(playerId, homePlayer);
  const { isOpen, toggle, close } = usePanel(playerId, isUser, isInFlight);

  const send = (emoji: EmoChatEvent['emoji']) => {
    close();
    const toPlayerId = emoji.type === EmojiType.THROWABLE ? playerId : null;
    const event = { fromPlayerId: homePlayer, emoji, toPlayerId };
    ChatController.getInstance().emitEmoChatEvent(event, true);
    emojiSent(event);
    EmojiWalkthroughController.onEmojiTap();
  };

  const isLeft = PositionUtil.isLeftQuadrant(playerQuadrant);
  const fromEdge = normalize(16);
  return (
    <>
      <FadeView isVisible={!isInFlight} inMs={50} outMs={650} style={buttonPlace(playerQuadrant)}>
        <EmoChat playerId={playerId} isUser={isUser} onPress={toggle} />
      </FadeView>
      <FadeView isVisible={isOpen} inMs={150} outMs={150} style={[styles.panel, panelPlace(playerQuadrant)]}>
        <ContentBubble
          arrowPosition={PositionUtil.isTopQuadrant(playerQuadrant) ? 'top' : 'bottom'}
          arrowPositionFromLeft={isLeft ? fromEdge : undefined}
          arrowPositionFromRight={isLeft ? undefined : fromEdge}
        >
          <EmoCarousel playerId={playerId} isUser={isUser} onEmojiPress={send} />
        </ContentBubble>
      </FadeView>
    </>
  );
}

/** Keeps one panel open at a time: a tap anywhere else closes it. */
function usePanel(playerId: number, isUser: boolean, isInFlight: boolean) {
  const [isOpen, setIsOpen] = useState(false);
  const open = () => {
    touches.emitTouchEvent(TouchType.EMOJI_BUTTON);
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
      if (type !== TouchType.PROFILE_IMAGE) close();
      return;
    }
    const isOpener = type === TouchType.PROFILE_IMAGE || (type === TouchType.DICE && !isUser);
    if (isOpener && touched?.playerId === playerId) toggle();
  });
  useEffect(() => {
    const listeners = Object.values(TouchType).map((type) => ({
      types: [type],
      listener: (touched?: TouchedPlayer) => onTouch(type, touched),
    }));
    for (const { types, listener } of listeners) touches.subscribeToTouchEvent(types, listener);
    return () => {
      for (const { types, listener } of listeners) touches.removeTouchEventSubscriber(types, listener);
    };
  }, []);

  useEffect(() => {
    if (!isOpen) return;
    touches.enableTouchListeners(PANEL_CLOSING_TOUCHES);
    return () => touches.disableTouchListeners(PANEL_CLOSING_TOUCHES);
  }, [isOpen]);
  return { isOpen, toggle, close };
}

/** Whether the player's last throw is still flying at this opponent: the next one must wait until it lands. */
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
