import { EXPERIMENT } from '@/src/core/experiment';

/** Updates the user's experiment group: at the sign-in, and after a payment, which may have changed it. */
export async function refreshApp(kind: string) {
  if (kind !== 'ADD_CASH_EXP') return;
  const { callExperimentApiAndSendEvent } = await import('./experiments');
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
}
