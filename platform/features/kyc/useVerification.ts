import { useEffect, useRef, useState } from 'react';
import { withoutInterruption } from '@/platform/core/dialogs/mayInterrupt';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import type { Verification } from './calls';
import { type Verdict, waitForVerdict } from './waitForVerdict';

/** Undefined while no details are being verified. `isSlow` changes the text shown to the player while waiting. */
export type Progress = { isSlow: boolean } | undefined;
/** "refused": the server did not start a check, or its response got lost. Otherwise the result of the check. */
export type Outcome = { state: 'refused'; response: Verification } | { state: Verdict };

/** Verifies submitted details. `onOutcome` is called once for each call of `verify`, unless the screen has closed. */
export function useVerification(onOutcome: (outcome: Outcome) => void) {
  const [progress, setProgress] = useState<Progress>();
  const isMounted = useIsMounted();
  const stopPolling = useRef(() => {});
  useEffect(() => () => stopPolling.current(), []);

  const verify = async (send: () => Promise<Verification>) => {
    const startedAt = Date.now();
    setProgress({ isSlow: false });
    const response = await withoutInterruption(send());
    if (!isMounted.current) return;
    if (!response.success || !response.taskId) return onOutcome({ state: 'refused', response });
    stopPolling.current = waitForVerdict({
      taskId: response.taskId,
      startedAt,
      // Despite its name, this setting is for PAN cards too.
      limitMs: platformState().splashStore.bankProcessingScreenTimeout,
      onSlow: () => setProgress({ isSlow: true }),
      onVerdict: (verdict) => {
        void refreshMoney();
        onOutcome({ state: verdict });
      },
    });
  };
  return {
    progress,
    verify,
    showForm: () => setProgress(undefined),
  };
}
