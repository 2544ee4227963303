import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/src/core/store';
import { useServerTimeDiff } from '@/src/network/useServerTimeDiff';
import { SimpleCountDown } from './SimpleCountDown';
import type { FontWeight } from './Text';

/** The status of an open contest. */
const CREATED = 1;

interface ContestTimerProps {
  battleId: string | number;
  /** Called when the contest is running, so that the countdown can be shown. */
  onTimerStart?: () => void;
  onTimerEnd?: () => void;
  fontSize?: number;
  fontWeight?: FontWeight;
  fontColor?: string;
}

/** Counts down to the end of a battle's contest. */
export function ContestTimer({
  battleId,
  onTimerStart,
  onTimerEnd,
  fontSize,
  fontWeight,
  fontColor,
}: ContestTimerProps) {
  const contest = useSelector((state: RootState) => state.cashGame.contestDetails[battleId]);
  const startTime = Number(contest?.startTime);
  const endTime = Number(contest?.endTime ?? 0);
  const status = contest?.status;
  const serverTimeDiff = useServerTimeDiff();
  const handleStart = useEffectEvent(() => onTimerStart?.());
  const handleEnd = useEffectEvent(() => onTimerEnd?.());

  useEffect(() => {
    const now = Date.now() + serverTimeDiff;
    const isRunning = status === CREATED && startTime <= now && now < endTime;
    if (isRunning) handleStart();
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
