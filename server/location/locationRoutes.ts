import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { locationBlock } from './locationBlock';
import { isIndianState, type Place, placeAt } from './placeAt';

/** May this user play for money here? */
export const locationRoutes: Feature = (world, app) => {
  /** Where tests have put users, whatever their phone says. */
  const puts = new Map<number, Place>();
  world.control.on('putUser', ({ userId, state, country = 'India' }) => {
    if (state === undefined) return void puts.delete(userId);
    puts.set(userId, { state, country });
    world.places.note(userId, { state, country });
  });

  const verdictFor = (userId: number, { state, country }: Place) => {
    const addressState = world.accounts.find(userId)?.addressState ?? '';
    const { blockType, allowedFlows } = locationBlock(addressState);
    return { ...locationBlock(state, country), state, address: { state: addressState, blockType, allowedFlows } };
  };

  app.post('/api/user/locationV2', readJson, requireSession(world), (request, response) => {
    const { lat, lng } = request.body ?? {};
    if (!Number.isFinite(lat) || !Number.isFinite(lng)) {
      return void refuse(response, { code: 400, message: 'Your location could not be read.' }, 400);
    }
    const { userId } = response.locals;
    const place = puts.get(userId) ?? placeAt(lat, lng);
    world.places.note(userId, place);
    succeed(response, { ...verdictFor(userId, place), country: place.country });
  });

  app.get('/api/user/setUserLocation', requireSession(world), (request, response) => {
    const state = String(request.query.state);
    if (!isIndianState(state)) return void refuse(response, { code: 400, message: 'We do not know this state.' }, 400);
    const { userId } = response.locals;
    succeed(response, verdictFor(userId, world.places.noteNamed(userId, { state, country: 'India' })));
  });
};
