import type { PolicyUpdatesConfig } from '@/platform';

/**
 * How the app asks users to accept new terms. It doesn't, unless the server's configuration says so. The popup waits
 * while a restricted route is open, which is checked every `interval_wait_time` milliseconds. If sending the consent
 * fails, the user must try again `num_of_accept_retry` times before the app ignores the failure.
 */
export const policyUpdatesConfig: PolicyUpdatesConfig = {
  default: { popup_enabled: false, popup_restricted_routes: [], interval_wait_time: 10_000, num_of_accept_retry: 1 },
};
