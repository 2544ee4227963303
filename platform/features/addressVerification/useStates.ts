import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getLocationConfig } from '@/platform/core/settings/settingsActions';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { stateLists } from './stateLists';

/** Returns the states to choose from, and requests the location file if it is missing. */
export function useStates() {
  const coordinates = useSelector(({ splashStore }: PlatformState) => splashStore.coordinates);
  const bannedStates = useSelector(({ splashStore }: PlatformState) => splashStore.bannedStates?.games);
  const lists = stateLists(coordinates, bannedStates);
  const [hasFailed, setFailed] = useState(false);
  const isMounted = useIsMounted();
  const shouldLoad = !lists && !hasFailed;
  useEffect(() => {
    if (!shouldLoad) return;
    // If the file was loaded, it is in the store by now, and no error is shown.
    const loadFile = getLocationConfig(() => {
      if (isMounted.current) setFailed(true);
    });
    TorvexPlatform.getStoreInstance()?.dispatch(loadFile);
  }, [shouldLoad, isMounted]);
  return { lists, hasFailed, retry: () => setFailed(false) };
}
