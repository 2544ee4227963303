import { TorvexPlatform } from '../registry/TorvexPlatform';
import { platformState } from '../store/platformState';
import { fetchProfileDataAction } from './profileActions';

/** Returns a field of the player's profile, fetching the profile first if the field is not known yet. */
export async function fetchProfileField(name: 'mobileNumber' | 'referralCode'): Promise<string | undefined> {
  const storedField = () => platformState().profileStore[name] || undefined;
  if (storedField()) return storedField();
  await new Promise<void>((resolve) => {
    TorvexPlatform.getStoreInstance()?.dispatch(fetchProfileDataAction(() => resolve()));
  });
  return storedField();
}
