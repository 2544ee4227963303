import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getLocationConfig } from '@/platform/core/settings/settingsActions';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { stateLists } from './stateLists';

/** The states to choose from. A location file that is missing is asked for again. */
export function useStates() {
  const coordinates = useSelector(({ splashStore }: PlatformState) => splashStore.coordinates);
  const bannedStates = useSelector(({ splashStore }: PlatformState) => splashStore.bannedStates?.games);
  const lists = stateLists(coordinates, bannedStates);
  const [hasFailed, setFailed] = useState(false);
  const isOpen = useIsOpen();
  const isWanted = !lists && !hasFailed;
  useEffect(() => {
    if (!isWanted) return;
    // A file that has come is in the store by then, and no failure is shown.
    const ask = getLocationConfig(() => {
      if (isOpen.current) setFailed(true);
    });
    TorvexPlatform.getStoreInstance()?.dispatch(ask);
  }, [isWanted, isOpen]);
  return { lists, hasFailed, retry: () => setFailed(false) };
}
