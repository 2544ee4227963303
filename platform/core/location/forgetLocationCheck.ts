import { AsyncStorageProvider } from '../storage';

/**
 * Lets the next action with money check the location again. To be called when the server refuses one: the reason may be
 * a location that another device of the player has reported.
 */
export const forgetLocationCheck = () => void AsyncStorageProvider.removeUserLocationDetail();
