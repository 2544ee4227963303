import type { PolicyUpdatesConfig } from '@/platform';

/** Whether and how users are asked to accept new terms. `interval_wait_time` is in milliseconds. */
export const policyUpdatesConfig: PolicyUpdatesConfig = {
  default: { popup_enabled: false, popup_restricted_routes: [], interval_wait_time: 10_000, num_of_accept_retry: 1 },
};
