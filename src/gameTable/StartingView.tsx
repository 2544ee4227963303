import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { Button } from '@/src/ui/Button';
import { Text } from '@/src/ui/Text';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';

/** Lies over the board until the first turn: what the player is waiting for. */
export function StartingView({ onLeave }: { onLeave: () => void }) {
  const { gameState, hasTurn } = useShallowSelector(({ gameTable }: RootState) => ({
    gameState: gameTable.gameState.gameState,
    hasTurn: Boolean(gameTable.turnInfo.turnId),
  }));
  const secondsLeft = useStartCountdown();
  if (hasTurn || gameState) return null;
  const isConnecting = gameState === undefined;
  return (
    <View style={styles.page}>
      <View style={styles.panel} aria-live="polite">
        {secondsLeft !== undefined && (
          <Text fontSize={44} weight="bold">
            {secondsLeft}
          </Text>
        )}
        <Text fontSize={14} weight="medium">
          {messageOf(isConnecting, secondsLeft)}
        </Text>
        {secondsLeft === undefined && (
          <Button
            type="OPAQUE"
            text="Back to home"
            // Who has a seat gives the match up by leaving.
            onPress={isConnecting ? onLeave : () => updateGameTableModal('FORFEIT')}
            style={styles.leave}
          />
        )}
      </View>
    </View>
  );
}

function messageOf(isConnecting: boolean, secondsLeft: number | undefined): string {
  if (isConnecting) return 'Connecting to the table…';
  return secondsLeft === undefined ? 'Waiting for the other players…' : 'Get ready!';
}

function useStartCountdown() {
  const [startsAt, setStartsAt] = useState<number>();
  const [now, setNow] = useState(0);
  useEffect(
    () =>
      uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.START_COUNTDOWN, ({ startDelay }) => {
        setNow(Date.now());
        setStartsAt(Date.now() + startDelay);
      }),
    [],
  );
  useEffect(() => {
    if (startsAt === undefined) return;
    const timer = setInterval(() => setNow(Date.now()), 200);
    return () => clearInterval(timer);
  }, [startsAt]);
  return startsAt === undefined ? undefined : Math.max(1, Math.ceil((startsAt - now) / 1000));
}

const styles = StyleSheet.create({
  page: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: '#0B0831A0',
    justifyContent: 'center',
  },
  panel: {
    alignItems: 'center',
    backgroundColor: DEFAULT_GAME_TABLE_THEME.background,
    borderRadius: normalize(16),
    minWidth: normalize(220),
    padding: normalize(20),
  },
  leave: { marginTop: normalize(14), minWidth: normalize(140) },
});
