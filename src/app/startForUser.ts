import { fraudDetection } from '@/device/fraudDetection';
import { afterFirstView, getInitiatePayload, PaymentProvider, reportError } from '@/platform';
import { FRAUD_ENV, FRAUD_LOG, IS_FREE_APP } from '@/src/core/environment';
import { store } from '@/src/core/store';
import { createCTNotificationChannels } from './createCTNotificationChannels';
import { DeeplinkHandler } from './deepLinks/DeeplinkHandler';
import { refreshApp } from './refreshApp';

function startPayments(userId: string, sessionId: string) {
  // The user may have signed out in the meantime.
  if (store.getState().authStore.sessionId !== sessionId) return;
  void PaymentProvider.initiate(getInitiatePayload(userId));
  refreshApp('ADD_CASH_EXP').catch((error) => reportError(error, 'experiments'));
}

/** Starts what depends on the user, after each sign-in and when a session is resumed at launch. */
export function startForUser() {
  const { userId, sessionId = '' } = store.getState().authStore;
  const steps = [
    () => fraudDetection.start(userId, sessionId, FRAUD_ENV, FRAUD_LOG),
    createCTNotificationChannels,
    () => DeeplinkHandler.handleIfPendingLink(),
  ];
  if (!IS_FREE_APP) {
    steps.push(() => void afterFirstView().then(() => startPayments(userId, sessionId)));
  }
  // A step that fails must not stop the others.
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      reportError(error, 'sign-in');
    }
  }
}
