import { useEffect, useRef, useState } from 'react';
import { undisturbed } from '@/platform/core/dialogs/mayInterrupt';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import type { Verification } from './calls';
import { type Verdict, waitForVerdict } from './waitForVerdict';

/** `isSlow` changes what the player reads meanwhile. */
export type Progress = { isSlow: boolean } | undefined;
export type Outcome = { state: 'refused'; answer: Verification } | { state: Verdict };

/** Sends details to be checked and waits for the verdict. `end` is called once, unless the screen has closed. */
export function useVerification(end: (outcome: Outcome) => void) {
  const [progress, setProgress] = useState<Progress>();
  const isOpen = useIsOpen();
  const stop = useRef(() => {});
  useEffect(() => () => stop.current(), []);

  const verify = async (send: () => Promise<Verification>) => {
    const startedAt = Date.now();
    setProgress({ isSlow: false });
    const answer = await undisturbed(send());
    if (!isOpen.current) return;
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
