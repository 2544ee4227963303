import { EXPERIMENT } from '@/src/core/experiment';

/**
 * Updates the user's group in the experiment with deposit packs, the only kind of refresh so far. Called at the sign-in
 * and, by the platform, after a deposit, which may have changed the group.
 */
export async function refreshApp(kind: string) {
  if (kind !== 'ADD_CASH_EXP') return;
  const { callExperimentApiAndSendEvent } = await import('./experiments');
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
}
