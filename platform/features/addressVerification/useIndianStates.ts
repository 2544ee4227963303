import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getLocationConfig } from '@/platform/core/settings/settingsActions';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { stateLists } from './stateLists';

/** Returns the Indian states. Requests the location file, which lists them, if it wasn't loaded at start-up. */
export function useIndianStates() {
  const coordinates = useSelector(({ splashStore }: PlatformState) => splashStore.coordinates);
  const bannedStates = useSelector(({ splashStore }: PlatformState) => splashStore.bannedStates?.games);
  const lists = stateLists(coordinates, bannedStates);
  const [hasFailed, setFailed] = useState(false);
  const isMounted = useIsMounted();
  const shouldLoad = !lists && !hasFailed;
  useEffect(() => {
    if (!shouldLoad) return;
    // The callback runs after a success too. But then the store contains the file, and the screen ignores `hasFailed`.
    const loadFile = getLocationConfig(() => {
      if (isMounted.current) setFailed(true);
    });
    TorvexPlatform.getStoreInstance()?.dispatch(loadFile);
  }, [shouldLoad, isMounted]);
  return { lists, hasFailed, retry: () => setFailed(false) };
}
