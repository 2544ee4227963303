import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { type RootState, store } from '@/src/core/store';
import { Text } from '@/src/ui/Text';
import { countDuration, countedScore } from './countScore';

/** At a faster pace, single points cannot be seen. */
const MIN_STEP_MS = 30;

/** A score that counts to its new value. After a snapshot the new score is shown immediately. */
export function TotalPointsAnim({ totalScore }: { totalScore: number }) {
  const [shown, setShown] = useState(totalScore);
  const latest = useRef(totalScore);
  // A new object with every snapshot.
  const snapshot = useSelector(({ gameTable }: RootState) => gameTable.userInfo);
  const countedSnapshot = useRef(snapshot);

  useEffect(() => {
    const from = latest.current;
    const show = (score: number) => {
      latest.current = score;
      setShown(score);
    };
    if (countedSnapshot.current !== snapshot) {
      countedSnapshot.current = snapshot;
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
