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
import { openRunningSearch } from '@/src/matchmaking/openSearch';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

const FADE_MS = 500;
const STAY_MS = 2_000;

type Stage = 'hidden' | 'shown' | 'leaving';

/** Returns what the player is already waiting for: a battle, an instant match or a contest. */
function searchText(battleType?: number, contestType?: number): string {
  const suffix = '\nand cannot join a new game.';
  if (battleType !== BATTLE_TYPE.CONTEST) return `You have already requested for a game ${suffix}`;
  if (contestType === CONTEST_TYPE.INSTANT) return `You have requested for an Instant Match ${suffix}`;
  return `You have already joined a contest ${suffix}`;
}

/** Opens the search screen again, where the search is still running. */
function returnToSearch() {
  const { templateId } = store.getState().gameSearch.gameState.battleTemplate ?? {};
  if (templateId) openRunningSearch(templateId);
}

/** Appears when a player taps a battle while searching for another one, and leads back to that search. */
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
      motion={stage === 'shown' ? fadeIn : fadeOut}
      style={[styles.place, stage === 'leaving' && styles.hidden]}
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

const hidden = { opacity: 0 };
const visible = { opacity: 1 };
const fadeIn = { animationDuration: FADE_MS, animationName: keyframes({ from: hidden, to: visible }) };
const fadeOut = { animationDuration: FADE_MS, animationName: keyframes({ from: visible, to: hidden }) };

const ICON = normalize(24);
const styles = StyleSheet.create({
  place: { alignSelf: 'center', bottom: normalize(10), position: 'absolute', width: '92%' },
  hidden,
  toast: {
    alignItems: 'center',
    // Stands out from both the white tiles and the dark page between them.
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
