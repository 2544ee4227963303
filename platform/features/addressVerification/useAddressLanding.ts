import { useEffect, useEffectEvent, useState } from 'react';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { getCategoryMissionsList } from '../missions/calls';
import { MISSION_CATEGORY, type Mission } from '../missions/mission';
import {
  type AddressMethod,
  type DocumentRecord,
  getAddressDocModes,
  isKycDone,
  isPanInReview,
  verifyAddressStatus,
} from './calls';
import { addressFlowLeft, landingOpened } from './events';

/** Returns the mission that rewards address verification: the first one in its category. */
const findMission = async (): Promise<Mission | undefined> =>
  isPaidPlaystoreFlavour() ? undefined : (await getCategoryMissionsList(MISSION_CATEGORY.AddressVerification))?.[0];

/** Finds out what the player can do here: wait for the PAN card, see an earlier verdict, or choose a method. */
export function useAddressLanding({ route }: ScreenProps<'AddressVerification'>) {
  // Anyone can create a link, so the other parameters of a link are ignored.
  const { page, fromAddressVerification: isRetry = false } = route.params?.linkRoute ? {} : (route.params ?? {});
  const pageName = isRetry ? 'retry' : page;
  const [isSearching, setSearching] = useState(true);
  const [isPanWaiting, setPanWaiting] = useState(false);
  const [kycVerified, setKycVerified] = useState(false);
  const [mission, setMission] = useState<Mission>();
  const [methods, setMethods] = useState<AddressMethod[]>();
  const [isRefreshing, setRefreshing] = useState(false);
  const isMounted = useIsMounted();
  const whenFocused = useWhenFocused();

  const showVerdict = (landingScreenData: DocumentRecord, isAadhar: boolean, found?: Mission) => {
    const { name, voterId, state: selectedState } = landingScreenData;
    whenFocused(() =>
      navigate(addressRoutes.ADDRESS_VERIFICATION_STATUS.mobileRoute, {
        fromAadharScreen: isAadhar,
        fromVoterScreen: !isAadhar,
        fromLandingScreen: true,
        landingScreenData,
        name,
        voterId,
        selectedState,
        mission: found,
      }),
    );
  };

  const loadStatus = useEffectEvent(async () => {
    const isDone = await isKycDone();
    if (!isMounted.current) return;
    setKycVerified(isDone);
    landingOpened(pageName, isDone);
    const mustWait = await isPanInReview();
    if (!isMounted.current) return;
    if (mustWait) return whenFocused(() => setPanWaiting(true));
    if (isRetry) return setSearching(false);
    const earlier = await verifyAddressStatus();
    const found = earlier && (await findMission());
    if (!isMounted.current) return;
    setMission(found);
    const record = earlier?.aadhar ?? earlier?.voter;
    if (record) showVerdict(record, record === earlier?.aadhar, found);
    else setSearching(false);
  });
  const loadMethods = async () => {
    const loaded = await getAddressDocModes();
    if (!isMounted.current) return;
    setMethods(loaded);
    setRefreshing(false);
  };
  const loadFirst = useEffectEvent(loadMethods);
  useEffect(() => {
    void loadStatus();
    void loadFirst();
    return addressFlowLeft;
  }, []);

  const refresh = () => {
    setRefreshing(true);
    void loadMethods();
  };
  return {
    pageName,
    kycVerified,
    mission,
    methods,
    isPanWaiting,
    isSearching: isSearching && !isRetry,
    refresh: { isRunning: isRefreshing, start: refresh },
  };
}
