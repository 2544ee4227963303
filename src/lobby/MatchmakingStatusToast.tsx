import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import { useAnnounced } from '@/device/screenReader';
import { normalize } from '@/platform';
import { BATTLE_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { lobbyImages } from '@/src/images/lobbyImages';
import { openSearch } from '@/src/matchmaking/openSearch';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

const FADE_MS = 500;
const STAY_MS = 2_000;

type Stage = 'hidden' | 'shown' | 'leaving';

/** What the player waits for already. */
function searchText(battleType?: number, contestType?: number): string {
  const rest = '\nand cannot join a new game.';
  if (battleType !== BATTLE_TYPE.CONTEST) return `You have already requested for a game ${rest}`;
  if (contestType === CONTEST_TYPE.INSTANT) return `You have requested for an Instant Match ${rest}`;
  return `You have already joined a contest ${rest}`;
}

function returnToSearch() {
  const { templateId } = store.getState().gameSearch.gameState.battleTemplate ?? {};
  if (templateId) openSearch(templateId, false);
}

/** Tells a player who taps a battle that a search for another one runs, and leads back to it. */
export function MatchmakingStatusToast() {
  const [stage, setStage] = useState<Stage>('hidden');
  const text = useShallowSelector(({ gameSearch: { gameState } }) =>
    searchText(gameState.battleType, gameState.contestDetails?.type),
  );
  useEffect(
    () => uiEventBus.on(EM_UI_EVENTS.MATCHMAKING_TOAST, () => setStage((now) => (now === 'hidden' ? 'shown' : now))),
    [],
  );
  useEffect(() => {
    if (stage === 'hidden') return;
    const isShown = stage === 'shown';
    const timer = setTimeout(setStage, isShown ? FADE_MS + STAY_MS : FADE_MS, isShown ? 'leaving' : 'hidden');
    return () => clearTimeout(timer);
  }, [stage]);
  useAnnounced(stage === 'hidden' ? '' : text);
  if (stage === 'hidden') return null;
  return (
    <AnimatedView
      motion={stage === 'shown' ? appear : vanish}
      style={[styles.place, stage === 'leaving' && styles.gone]}
    >
      <TouchableView role="alert" style={styles.toast} onPress={returnToSearch}>
        <Image source={lobbyImages.toolTip} width={ICON} height={ICON} />
        <Text fontSize={12} weight="medium" flex={1}>
          {text}
        </Text>
      </TouchableView>
    </AnimatedView>
  );
}

const gone = { opacity: 0 };
const there = { opacity: 1 };
const appear = { animationDuration: FADE_MS, animationName: keyframes({ from: gone, to: there }) };
const vanish = { animationDuration: FADE_MS, animationName: keyframes({ from: there, to: gone }) };

const ICON = normalize(24);
const styles = StyleSheet.create({
  place: { alignSelf: 'center', bottom: normalize(10), position: 'absolute', width: '92%' },
  gone,
  toast: {
    alignItems: 'center',
    // Stands out from the white tiles and from the dark page between them.
    backgroundColor: COLORS.purple5,
    borderColor: COLORS.White2,
    borderRadius: normalize(10),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
});
