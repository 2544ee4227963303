import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShallowSelector } from '@/src/core/store';
import { Z_LEVELS } from '../zLevels';
import { flightArea } from './chatPlaces';
import { EmoAnimator } from './EmoAnimator';
import { fetchAndInitializeEmojis } from './emojiCatalogue';
import { PlayerChatView } from './PlayerChatView';
import { ThrowableAnimator } from './ThrowableAnimator';

/** The emoji buttons, panels and animations. The animations cover the buttons, and an open panel covers both. */
export default function GameEmoji() {
  const playerIds = useShallowSelector(({ gameTable }) => Object.keys(gameTable.players)).map(Number);
  useEffect(() => {
    // The emojis are usually loaded already. This call tries again if that failed.
    void fetchAndInitializeEmojis();
  }, []);
  return (
    <View style={styles.layer}>
      <View style={styles.animations}>
        <View style={flightArea()}>
          {playerIds.map((id) => (
            <ThrowableAnimator key={id} playerId={id} />
          ))}
        </View>
        {playerIds.map((id) => (
          <EmoAnimator key={id} playerId={id} />
        ))}
      </View>
      {playerIds.map((id) => (
        <PlayerChatView key={id} playerId={id} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: Z_LEVELS.emojis },
  animations: { ...StyleSheet.absoluteFill, pointerEvents: 'none', zIndex: 1 },
});
