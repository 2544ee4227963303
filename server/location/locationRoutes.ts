import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { locationBlock } from './locationBlock';
import { isIndianState, type Place, placeAt } from './placeAt';

/** Returns what users may do at their location, and in the state of their verified address. */
export const locationRoutes: Feature = (world, app) => {
  /** Places that tests have set. They replace the position that the phone reports. */
  const placesFromTests = new Map<number, Place>();
  world.control.on('setLocation', ({ userId, state, country = 'India' }) => {
    if (state === undefined) return void placesFromTests.delete(userId);
    placesFromTests.set(userId, { state, country });
    world.places.set(userId, { state, country });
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
    const place = placesFromTests.get(userId) ?? placeAt(lat, lng);
    world.places.set(userId, place);
    succeed(response, { ...verdictFor(userId, place), country: place.country });
  });

  // Currently unused: for players who choose their state from a list instead.
  app.get('/api/user/setUserLocation', requireSession(world), (request, response) => {
    const state = String(request.query.state);
    if (!isIndianState(state)) return void refuse(response, { code: 400, message: 'We do not know this state.' }, 400);
    const { userId } = response.locals;
    succeed(response, verdictFor(userId, world.places.setByName(userId, { state, country: 'India' })));
  });
};
