/*
 * Draws the emoji button and, when the store holds a suggestion for its player, nudges it and may
 * open a banner. `useNudge` copies the suggestion into local state, since the store's copy is
 * removed before the animation is over. That local copy drives the nudge and starts the timers
 * that end it. A press on the button or on the banner does the same thing: it closes the banner
 * and calls `onPress`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { usePassedFocus } from '@/device/screenReader';
import { normalize, Shimmer } from '@/platform';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import type { RootState } from '@/src/core/store';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { EmojiFtux } from '../../engine/GameTableState';
import { hideEmojiFtux } from '../../engine/walkthroughs/EmojiWalkthroughController';
import { OWN_DIE_ID } from '../dice/OWN_DIE_ID';
import { BannerFtux } from './BannerFtux';
import { BUTTON_SIZE } from './chatPlaces';
import { emojiSuggested } from './events';
import { useEmojiButtonPicture } from './useEmojiButtonPicture';

/** The duration of the nudge, which draws attention to the button: it grows, turns once, glitters and shrinks. */
const NUDGE_MS = 3000;
/** When the suggestion is removed from the store: before the nudge ends, or else the nudge would start again. */
const CLEAR_SUGGESTION_AFTER_MS = 2500;
/**
 * Used when the remote configuration gives no time, or 0.
 */
const DEFAULT_BANNER_MS = 2000;

interface EmoChatProps {
  playerId: number;
  isUser: boolean;
  onPress: () => void;
}

/**
 * Shared with `EmoCarousel`, which passes the same id to `usePassedFocus`. Player 3 has
 * `emojis-3`.
 */
export const emojiButtonId = (playerId: number) => `emojis-${playerId}`;

/** The small emoji button beside a player's picture. Hidden until the emoji pack is loaded. */
export function EmoChat(props: EmoChatProps) {
  // `ChatButton` is a separate component so that `useNudge` runs only once there is a picture. A
  // suggestion that comes earlier isn't used up by a hidden button: it starts the nudge on
  // mounting if it is still in the store.
  const pictureUri = useEmojiButtonPicture(props.isUser);
  return pictureUri ? <ChatButton {...props} pictureUri={pictureUri} /> : null;
}

function ChatButton({ playerId, isUser, onPress, pictureUri }: EmoChatProps & { pictureUri: string }) {
  const { isNudging, isBannerShown, hideBanner } = useNudge(playerId, isUser);
  const press = () => {
    hideBanner();
    onPress();
  };
  return (
    <>
      <BannerFtux playerId={playerId} isUser={isUser} visible={isBannerShown} onPress={press} />
      <TouchableView
        // The button disappears while something is thrown.
        ref={usePassedFocus(OWN_DIE_ID)}
        id={emojiButtonId(playerId)}
        aria-label={isUser ? 'Send an emoji' : 'Throw something'}
        hitSlop={HIT_SLOP}
        onPress={press}
      >
        <AnimatedView motion={isNudging ? NUDGE : undefined} style={styles.button}>
          <Image source={{ uri: pictureUri }} width="100%" height="100%" />
          {isNudging && (
            <AnimatedView motion={GLITTER} style={StyleSheet.absoluteFill}>
              <Shimmer color={COLORS.White3} height="100%" width="100%" duration={1000} />
            </AnimatedView>
          )}
        </AnimatedView>
      </TouchableView>
    </>
  );
}

/** Animates the button and shows its banner for a while when `EmojiWalkthroughController` suggests it. */
function useNudge(playerId: number, isUser: boolean) {
  // Gives undefined to the buttons of other players, so just the suggested one reacts.
  const suggestion = useSelector(({ gameTable: { emojiFtux } }: RootState) =>
    emojiFtux?.forPlayerId === playerId ? emojiFtux : undefined,
  );
  const [shownSuggestion, setShownSuggestion] = useState<EmojiFtux>();
  const [isBannerShown, setIsBannerShown] = useState(false);
  // Always false at an opponent's button, so a banner for throwables isn't closed by the turn.
  const isUsersTurn = useSelector(({ gameTable: { turnInfo } }: RootState) => isUser && turnInfo.playerId === playerId);
  // Setting state while rendering makes React render again before it shows anything. The
  // comparison by identity stops this from looping, and lets a new suggestion object restart the
  // nudge even if its contents are equal. During the user's own turn the banner is closed again in
  // that same pass, and only the nudge is seen.
  if (suggestion && suggestion !== shownSuggestion) {
    setShownSuggestion(suggestion);
    setIsBannerShown(suggestion.showBanner);
  }
  // The banner would cover the player's own die and its tips.
  if (isUsersTurn && isBannerShown) setIsBannerShown(false);
  // With the default banner time, the banner closes at 2000 ms, the store is cleared at 2500 ms
  // and the nudge ends at 3000 ms.
  useEffect(() => {
    if (!shownSuggestion) return;
    emojiSuggested(shownSuggestion);
    const bannerMs = ConfigUtils.getEmojiFtuxConfig().bannerWalkthroughVisibleTime || DEFAULT_BANNER_MS;
    const timers = [
      setTimeout(hideEmojiFtux, CLEAR_SUGGESTION_AFTER_MS),
      setTimeout(() => setShownSuggestion(undefined), NUDGE_MS),
      setTimeout(() => setIsBannerShown(false), bannerMs),
    ];
    // Without this, the timers of an earlier suggestion would cut short the nudge of a newer one.
    return () => timers.forEach(clearTimeout);
  }, [shownSuggestion]);
  return { isNudging: shownSuggestion !== undefined, isBannerShown, hideBanner: () => setIsBannerShown(false) };
}

/** Extends the button's touch area to a height of 48. */
const HIT_SLOP = { top: normalize(14), bottom: normalize(14), left: normalize(2), right: normalize(14) };

const styles = StyleSheet.create({
  button: {
    backgroundColor: COLORS.Black,
    borderColor: COLORS.Black5,
    borderRadius: normalize(5),
    borderWidth: 1,
    height: BUTTON_SIZE,
    overflow: 'hidden',
    padding: normalize(2),
    width: BUTTON_SIZE,
  },
});

/**
 * Of the 3000 ms, the button grows until about 500, turns until 1500, stays large until about 2500
 * and then shrinks. It ends at 360 degrees, which looks the same as 0, so it doesn't turn back or
 * jump when the motion is removed.
 */
const NUDGE: Motion = {
  animationDuration: NUDGE_MS,
  animationName: keyframes({
    from: { transform: [{ scale: 1 }, { rotate: '0deg' }] },
    '16.7%': { transform: [{ scale: 2 }, { rotate: '0deg' }] },
    '50%': { transform: [{ scale: 2 }, { rotate: '360deg' }] },
    '83.3%': { transform: [{ scale: 2 }, { rotate: '360deg' }] },
    to: { transform: [{ scale: 1 }, { rotate: '360deg' }] },
  }),
  animationTimingFunction: 'ease-in-out',
};

/**
 * Runs in step with `NUDGE`: the shimmer appears at 1500 ms, when the turn is complete, and is
 * gone by 2520 ms, as the button starts to shrink. The pairs of keyframes 1% apart switch it
 * within 30 ms instead of fading it slowly.
 */
const GLITTER: Motion = {
  animationDuration: NUDGE_MS,
  animationFillMode: 'both',
  animationName: keyframes({
    from: { opacity: 0 },
    '49%': { opacity: 0 },
    '50%': { opacity: 1 },
    '83%': { opacity: 1 },
    '84%': { opacity: 0 },
    to: { opacity: 0 },
  }),
};
