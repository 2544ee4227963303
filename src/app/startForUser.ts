import { fraudDetection } from '@/device/fraudDetection';
import { afterFirstView, getInitiatePayload, PaymentProvider, reportError } from '@/platform';
import { FRAUD_ENV, FRAUD_LOG, IS_FREE_APP } from '@/src/core/environment';
import { store } from '@/src/core/store';
import { createCTNotificationChannels } from './createCTNotificationChannels';
import { DeeplinkHandler } from './deepLinks/DeeplinkHandler';
import { refreshApp } from './refreshApp';

function startPayments(userId: string, sessionId: string) {
  if (store.getState().authStore.sessionId !== sessionId) return;
  void PaymentProvider.initiate(getInitiatePayload(userId));
  refreshApp('ADD_CASH_EXP').catch((error) => reportError(error, 'experiments'));
}

/** What begins with each sign-in, and with a session that goes on. No step may keep the others from running. */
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
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      reportError(error, 'sign-in');
    }
  }
}
