import { EXPERIMENT } from '@/src/core/experiment';

/** The only kind so far is "ADD_CASH_EXP": a deposit may have changed the user's group in that experiment. */
export async function refreshApp(kind: string) {
  if (kind !== 'ADD_CASH_EXP') return;
  const { callExperimentApiAndSendEvent } = await import('./experiments');
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
}
