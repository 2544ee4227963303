import { useEffect, useRef, useState } from 'react';
import { withoutInterruption } from '@/platform/core/dialogs/mayInterrupt';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import type { Verification } from './calls';
import { type Verdict, waitForVerdict } from './waitForVerdict';

/** `isSlow` changes the text shown to the player while waiting. */
export type Progress = { isSlow: boolean } | undefined;
export type Outcome = { state: 'refused'; answer: Verification } | { state: Verdict };

/** Sends details for verification and waits for the verdict. `end` is called once, unless the screen has closed. */
export function useVerification(end: (outcome: Outcome) => void) {
  const [progress, setProgress] = useState<Progress>();
  const isMounted = useIsMounted();
  const stop = useRef(() => {});
  useEffect(() => () => stop.current(), []);

  const verify = async (send: () => Promise<Verification>) => {
    const startedAt = Date.now();
    setProgress({ isSlow: false });
    const answer = await withoutInterruption(send());
    if (!isMounted.current) return;
    if (!answer.success || !answer.taskId) return end({ state: 'refused', answer });
    stop.current = waitForVerdict({
      taskId: answer.taskId,
      startedAt,
      limitMs: platformState().splashStore.bankProcessingScreenTimeout,
      onSlow: () => setProgress({ isSlow: true }),
      onVerdict: (state) => {
        void refreshMoney();
        end({ state });
      },
    });
  };
  return { progress, verify, showForm: () => setProgress(undefined) };
}
