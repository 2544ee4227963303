import { useEffect, useRef, useState } from 'react';
import { foregroundTimeout } from '@/device/awakeTime';
import { withoutInterruption } from '@/platform/core/dialogs/mayInterrupt';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { LOST_VERIFICATION, type Verification } from './calls';
import { type Verdict, waitForVerdict } from './waitForVerdict';

/** How long the player waits beyond the time limit if the server does not respond. */
const MAX_OVERTIME_MS = 10_000;

/** Set when `verify` is called, and until `showForm` is, even after the outcome. `isSlow` changes the text shown. */
export type Progress = { isSlow: boolean } | undefined;
/**
 * "refused": the server did not start a check, or its response got lost. Otherwise the result of the check, and the
 * server's explanation.
 */
export type Outcome = { state: 'refused'; response: Verification } | { state: Verdict; remark?: string };

/** Verifies submitted details. `onOutcome` is called once for each call of `verify`, unless the screen has closed. */
export function useVerification(onOutcome: (outcome: Outcome) => void) {
  const [progress, setProgress] = useState<Progress>();
  const stopWaiting = useRef(() => {});
  useEffect(() => () => stopWaiting.current(), []);

  const verify = async (send: () => Promise<Verification>) => {
    const startedAt = Date.now();
    // Despite its name, this setting is for PAN cards too.
    const limitMs = platformState().splashStore.bankProcessingScreenTimeout;
    let isOver = false;
    let stopPolling: (() => void) | undefined;
    const end = (outcome: Outcome) => {
      stopWaiting.current();
      if (outcome.state !== 'refused') void refreshMoney();
      onOutcome(outcome);
    };
    const stopTimer = foregroundTimeout(
      () => end(stopPolling ? { state: 'too late' } : { state: 'refused', response: LOST_VERIFICATION }),
      limitMs + MAX_OVERTIME_MS,
    );
    stopWaiting.current = () => {
      isOver = true;
      stopTimer();
      stopPolling?.();
    };
    setProgress({ isSlow: false });
    const response = await withoutInterruption(send());
    if (isOver) return;
    if (!response.success || !response.taskId) return end({ state: 'refused', response });
    stopPolling = waitForVerdict({
      taskId: response.taskId,
      startedAt,
      limitMs,
      onSlow: () => setProgress({ isSlow: true }),
      onVerdict: (verdict, remark) => end({ state: verdict, remark }),
    });
  };
  return {
    progress,
    verify,
    showForm: () => setProgress(undefined),
  };
}
