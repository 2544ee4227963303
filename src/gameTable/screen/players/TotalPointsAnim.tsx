import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { type RootState, store } from '@/src/core/store';
import { Text } from '@/src/ui/Text';
import { countDuration, countedScore } from './countScore';

/** At a faster pace, single points cannot be seen. */
const MIN_STEP_MS = 30;

/** A score that counts to its new value. After a snapshot of the whole match, it shows the new score immediately. */
export function TotalPointsAnim({ totalScore }: { totalScore: number }) {
  const [shown, setShown] = useState(totalScore);
  // The same as `shown`, for the effect, which must not restart with every step.
  const latestShown = useRef(totalScore);
  // Only snapshots replace this object, so a new one means a new snapshot.
  const snapshot = useSelector(({ gameTable }: RootState) => gameTable.userInfo);
  const latestSnapshot = useRef(snapshot);

  useEffect(() => {
    const from = latestShown.current;
    const show = (score: number) => {
      latestShown.current = score;
      setShown(score);
    };
    if (latestSnapshot.current !== snapshot) {
      latestSnapshot.current = snapshot;
      show(totalScore);
      return;
    }
    if (from === totalScore) return;
    const { players, turnInfo } = store.getState().gameTable;
    const dieRoll = Number(players[turnInfo.playerId ?? 0]?.servVars.dieRoll ?? 0);
    const durationMs = countDuration(from, totalScore, dieRoll);
    const startedAt = Date.now();
    const stepMs = Math.max(MIN_STEP_MS, durationMs / Math.abs(totalScore - from));
    const timer = setInterval(() => {
      const score = countedScore(from, totalScore, Date.now() - startedAt, durationMs);
      show(score);
      if (score === totalScore) clearInterval(timer);
    }, stepMs);
    return () => clearInterval(timer);
  }, [totalScore, snapshot]);

  return (
    <Text fontSize={40} weight="bold" textAlign="center">
      {shown}
    </Text>
  );
}
