import type { PolicyUpdatesConfig } from '@/platform';

/** How the app asks users to accept new terms. It doesn't, unless the server's configuration says so. */
export const policyUpdatesConfig: PolicyUpdatesConfig = {
  default: { popup_enabled: false, popup_restricted_routes: [], interval_wait_time: 10_000, num_of_accept_retry: 1 },
};
