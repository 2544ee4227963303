import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import type { RootState } from '@/src/core/store';
import { useServerTimeDiff } from '@/src/network/useServerTimeDiff';
import { SimpleCountDown } from './SimpleCountDown';
import type { FontWeight } from './Text';

interface ContestTimerProps {
  battleId: string | number;
  /** Called when the contest accepts players, so that the caller can show the countdown. */
  onTimerStart?: () => void;
  /** Called when the contest does not accept players, or no longer does. */
  onTimerEnd?: () => void;
  fontSize?: number;
  fontWeight?: FontWeight;
  fontColor?: string;
}

/** Counts down to the start of a pooling contest, which accepts players until then. */
export function ContestTimer({
  battleId,
  onTimerStart,
  onTimerEnd,
  fontSize,
  fontWeight,
  fontColor,
}: ContestTimerProps) {
  const contest = useSelector((state: RootState) => state.cashGame.contestDetails[battleId]);
  // The period in which the contest accepts players
  const startTime = Number(contest?.startTime);
  const endTime = Number(contest?.endTime ?? 0);
  const status = contest?.status;
  const serverTimeDiff = useServerTimeDiff();
  const handleStart = useEffectEvent(() => onTimerStart?.());
  const handleEnd = useEffectEvent(() => onTimerEnd?.());

  useEffect(() => {
    const now = Date.now() + serverTimeDiff;
    const acceptsPlayers = status === CONTEST_STATUS.CREATED && startTime <= now && now < endTime;
    if (acceptsPlayers) handleStart();
    else handleEnd();
  }, [startTime, endTime, status, serverTimeDiff]);

  return (
    <SimpleCountDown
      endTime={endTime}
      onTimerEnd={onTimerEnd}
      fontSize={fontSize}
      fontWeight={fontWeight}
      color={fontColor}
    />
  );
}
