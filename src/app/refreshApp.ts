import { EXPERIMENT } from '@/src/core/experiment';

/** The platform asks for it after a payment, which may have changed the user's group. */
export async function refreshApp(kind: string) {
  if (kind !== 'ADD_CASH_EXP') return;
  const { callExperimentApiAndSendEvent } = await import('./experiments');
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
}
