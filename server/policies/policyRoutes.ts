/*
 * Keeps, in memory and per user, the names of the policies still waiting for agreement. The
 * `updatePolicies` command fills a user's list, the launch call turns the list into links, and the
 * consent call takes the agreed names out again. A user without an entry has nothing pending, so
 * both routes read a missing list as empty.
 */
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';

const PAGES: Record<string, string> = {
  'Terms and Conditions': '/terms-and-conditions',
  'Privacy Policy': '/privacy-policy',
};

/** `platform/core/remoteConfig/configRecords.ts` explains the fields. */
const popupSettings = {
  default: { popup_enabled: true, popup_restricted_routes: [], interval_wait_time: 10_000, num_of_accept_retry: 1 },
};

/** Asks users to agree to policies that have changed. Here, only a test can change them, with `updatePolicies`. */
export const policyRoutes: Feature = (world, app) => {
  const pendingPolicies = new Map<number, string[]>();
  world.settings.provide('policyUpdatesPlatform_config', () => popupSettings);
  world.control.on('updatePolicies', ({ userId }) => void pendingPolicies.set(userId, Object.keys(PAGES)));

  app.get('/api/user/appLaunch/userPayLoad', requireSession(world), (request, response) => {
    const types = pendingPolicies.get(response.locals.userId) ?? [];
    // The free edition's terms differ from those of the cash edition, which are below /app.
    const site = originOf(request) + (world.sessions.isFreeApp(sidOf(request)) ? '' : '/app');
    // With both policies pending, a free-edition user gets `/privacy-policy` on the request's
    // origin, and a cash user gets `/app/privacy-policy`.
    const policyDataResponse = types.map((policyType) => ({
      policyType,
      link: site + PAGES[policyType],
    }));
    succeed(response, { policyDataResponse });
  });

  app.post('/api/user/policyDetails/addUserConsent', readJson, requireSession(world), (request, response) => {
    const { userId } = response.locals;
    // Anything but an array counts as agreeing to nothing, which is refused below. The `?.` turns
    // a null entry into an undefined name instead of an exception.
    const agreed: string[] = Array.isArray(request.body) ? request.body.map((policy) => policy?.policyType) : [];
    if (!agreed.some((type) => type in PAGES)) {
      return void refuse(response, { code: 400, message: 'We do not know these policies.' });
    }
    // Names that were not agreed to stay pending: after consent to 'Privacy Policy' alone, the
    // next launch still returns 'Terms and Conditions'. Repeating a consent changes nothing.
    pendingPolicies.set(
      userId,
      (pendingPolicies.get(userId) ?? []).filter((type) => !agreed.includes(type)),
    );
    succeed(response);
  });
};
