/*
 * Plays the animations of two tables, one tile for each entry that has a source. Entries of the
 * first table loop unless their name is listed as played once, while emojis don't loop. For an
 * animation without a loop, its end changes the tile's name, and a tap starts it again.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { AnimationSource } from '@/src/animations/loadAnimation';
import { emojiLottie, lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { TouchableView } from '@/src/ui/TouchableView';
import { Tile, Tiles } from './Tiles';

/**
 * Keys of `lottieUrl`. A name missing here loops, so its tile can't be tapped.
 */
const PLAYED_ONCE = ['playerReady', 'pawnHome', 'pawnKill', 'endGameScreen_confetti', 'vevoKestrinModal'];

/** The gallery's section with all animations of the game. */
export const Animations = () => (
  <Tiles>
    {Object.entries(lottieUrl).map(([name, source]) => (
      <Animation key={name} name={name} source={source} loop={!PLAYED_ONCE.includes(name)} />
    ))}
    {Object.entries(emojiLottie).map(
      ([id, source]) => source && <Animation key={id} name={`emoji ${id}`} source={source} loop={false} />,
    )}
  </Tiles>
);

/** An animation that plays once shows when it has ended, and restarts when tapped. */
function Animation({ name, source, loop }: { name: string; source: AnimationSource; loop: boolean }) {
  const [replayCount, setReplayCount] = useState(0);
  const [hasEnded, setHasEnded] = useState(false);
  const replay = () => {
    // The count is the LottieView's key: going from 0 to 1 makes React mount a new view, which
    // plays from the beginning.
    setReplayCount(replayCount + 1);
    setHasEnded(false);
  };
  return (
    <Tile name={hasEnded ? `${name} ended` : name}>
      <TouchableView disabled={loop} onPress={replay} aria-label={`Play ${name}`}>
        <LottieView
          key={replayCount}
          source={source}
          loop={loop}
          style={styles.box}
          onAnimationFinish={() => setHasEnded(true)}
        />
      </TouchableView>
    </Tile>
  );
}

const styles = StyleSheet.create({ box: { height: 72, width: 72 } });
