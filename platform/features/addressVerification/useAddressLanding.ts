import { useEffect, useEffectEvent, useState } from 'react';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { useInFront } from '@/platform/ui/useInFront';
import { useIsOpen } from '@/platform/ui/useIsOpen';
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
import { addressRoadLeft, landingOpened } from './events';

/** The first of the page: it rewards whoever proves an address. */
const findMission = async (): Promise<Mission | undefined> =>
  isPaidPlaystoreFlavour() ? undefined : (await getCategoryMissionsList(MISSION_CATEGORY.AddressVerification))?.[0];

/** What the player may do here: wait for the PAN card, see an earlier verdict, or choose a method. */
export function useAddressLanding({ route }: ScreenProps<'AddressVerification'>) {
  // Anybody can make a link: it tells nothing but where it leads.
  const { page, fromAddressVerification: isRetry = false } = route.params?.linkRoute ? {} : (route.params ?? {});
  const pageName = isRetry ? 'retry' : page;
  const [isSearching, setSearching] = useState(true);
  const [isPanWaiting, setPanWaiting] = useState(false);
  const [kycVerified, setKycVerified] = useState(false);
  const [mission, setMission] = useState<Mission>();
  const [methods, setMethods] = useState<AddressMethod[]>();
  const [isRefreshing, setRefreshing] = useState(false);
  const isOpen = useIsOpen();
  const inFront = useInFront();

  const showVerdict = (landingScreenData: DocumentRecord, isAadhar: boolean, found?: Mission) => {
    const { name, voterId, state: selectedState } = landingScreenData;
    inFront(() =>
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

  const search = useEffectEvent(async () => {
    const isDone = await isKycDone();
    if (!isOpen.current) return;
    setKycVerified(isDone);
    landingOpened(pageName, isDone);
    const mustWait = await isPanInReview();
    if (!isOpen.current) return;
    if (mustWait) return inFront(() => setPanWaiting(true));
    if (isRetry) return setSearching(false);
    const earlier = await verifyAddressStatus();
    const found = earlier && (await findMission());
    if (!isOpen.current) return;
    setMission(found);
    const record = earlier?.aadhar ?? earlier?.voter;
    if (record) showVerdict(record, record === earlier?.aadhar, found);
    else setSearching(false);
  });
  const loadMethods = async () => {
    const loaded = await getAddressDocModes();
    if (!isOpen.current) return;
    setMethods(loaded);
    setRefreshing(false);
  };
  const loadFirst = useEffectEvent(loadMethods);
  useEffect(() => {
    void search();
    void loadFirst();
    return addressRoadLeft;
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
