import type { OnUncaughtError } from './uncaughtErrors.types';

export const onUncaughtError: OnUncaughtError = (listener) => {
  window.addEventListener('error', ({ error, message }) => void listener(error ?? message));
  window.addEventListener('unhandledrejection', ({ reason }) => void listener(reason));
};
