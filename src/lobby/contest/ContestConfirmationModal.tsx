import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChangeGuard, type DialogProps, DoubleTapGuard, normalize } from '@/platform';
import { BATTLE_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import { useShallowSelector } from '@/src/core/store';
import { GTPopupModal } from '@/src/ui/dialogs/GTPopupModal';
import { cancelEntry } from '../entry/enterBattle';
import { useClosedByBusyScreen } from './busyScreens';
import { CommsCheckbox } from './CommsCheckbox';
import { confirmationShown } from './events';
import { InstantContest } from './InstantContest';
import { PoolingContest } from './PoolingContest';

export interface ConfirmationInfo {
  /** Missing if the dialog was opened by a link that doesn't name a contest: it then closes at once. */
  battleId?: number | string;
  /** What has opened the dialog, for analytics. */
  source: string;
  /** Whether to introduce instant contests, even if another player is already waiting. */
  isIntro?: boolean;
}

/** Explains a contest before the player joins it. Stays hidden until the lobby has loaded the battle. */
export function ContestConfirmationModal({ data, onClose }: DialogProps<ConfirmationInfo>) {
  const { battleId = '', source, isIntro = false } = data;
  const battle = useShallowSelector(({ cashGame }) => cashGame.battles[battleId]);
  const isInstant = useShallowSelector(
    ({ cashGame }) => cashGame.contestDetails[battleId]?.type === CONTEST_TYPE.INSTANT,
  );
  // An instant contest has a status text, such as "Player waiting", while another player waits for an opponent.
  const isPlayerWaiting = useShallowSelector(({ cashGame }) => Boolean(cashGame.battlesStatus[battleId]?.value));
  const isInstantMatchAvailable = !isIntro && isPlayerWaiting;

  const close = () => {
    // The player may have tapped the play button, and the checks before the search may still be running.
    cancelEntry();
    onClose();
  };
  useClosedByBusyScreen(close);

  const isLoading = !battle;
  const trackShown = useEffectEvent(() =>
    confirmationShown({ battleId, source, isInstant, isInstantMatchAvailable, isIntro }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: track the dialog again when it changes its content
  useEffect(() => {
    if (!isLoading) trackShown();
  }, [isLoading, isInstant, isInstantMatchAvailable, isIntro]);

  const isNoContest = battleId === '' || (battle && battle.battleType !== BATTLE_TYPE.CONTEST);
  const closeDialog = useEffectEvent(onClose);
  useEffect(() => {
    if (isNoContest) closeDialog();
  }, [isNoContest]);
  if (!battle || isNoContest) return null;

  return (
    <GTPopupModal closable ignoresTap onClose={close}>
      <View style={styles.content}>
        {isInstant ? (
          <InstantContest battle={battle} isIntro={isIntro} isMatchAvailable={isInstantMatchAvailable} />
        ) : (
          <PoolingContest battle={battle} />
        )}
        <CommsCheckbox />
        {/* The introduction opens without a tap, so the first taps were meant for the lobby. */}
        {isIntro && <DoubleTapGuard untilPause={false} />}
        {/* When the fee or the prize changes, blocks taps until the player pauses. They were meant for the old amounts. */}
        <ChangeGuard value={`${battle.entryValue} ${battle.winnerPrizeAmount}`} untilPause />
      </View>
    </GTPopupModal>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: normalize(12), padding: normalize(16), paddingBottom: normalize(8) },
});
