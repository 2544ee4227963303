import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';

const PAGES: Record<string, string> = {
  'Terms and Conditions': '/terms-and-conditions',
  'Privacy Policy': '/privacy-policy',
};

const settings = {
  default: { popup_enabled: true, popup_restricted_routes: [], interval_wait_time: 10_000, num_of_accept_retry: 1 },
};

/** Policies that have changed since the user agreed to them. */
export const policyRoutes: Feature = (world, app) => {
  const pending = new Map<number, string[]>();
  world.settings.provide('policyUpdatesPlatform_config', () => settings);
  world.control.on('updatePolicies', ({ userId }) => void pending.set(userId, Object.keys(PAGES)));

  app.get('/api/user/appLaunch/userPayLoad', requireSession(world), (request, response) => {
    const types = pending.get(response.locals.userId) ?? [];
    const site = originOf(request) + (world.sessions.isFreeApp(sidOf(request)) ? '' : '/app');
    const policyDataResponse = types.map((policyType) => ({
      policyType,
      link: site + PAGES[policyType],
    }));
    succeed(response, { policyDataResponse });
  });

  app.post('/api/user/policyDetails/addUserConsent', readJson, requireSession(world), (request, response) => {
    const { userId } = response.locals;
    const agreed: string[] = Array.isArray(request.body) ? request.body.map((policy) => policy?.policyType) : [];
    if (!agreed.some((type) => type in PAGES)) {
      return void refuse(response, { code: 400, message: 'We do not know these policies.' });
    }
    pending.set(
      userId,
      (pending.get(userId) ?? []).filter((type) => !agreed.includes(type)),
    );
    succeed(response);
  });
};
