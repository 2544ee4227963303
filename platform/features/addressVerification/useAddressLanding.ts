import { useEffect, useEffectEvent, useState } from 'react';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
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

/** Returns the mission that rewards address verification. The Play Store edition has none. */
const findMission = async (): Promise<Mission | undefined> =>
  isPaidPlaystoreFlavour() ? undefined : (await getCategoryMissionsList(MISSION_CATEGORY.AddressVerification))?.[0];

/** Returns the document that counts: a verified one, else one in review, else a refused one. */
function decisiveDocument({ aadhar, voter }: { aadhar?: DocumentRecord; voter?: DocumentRecord }) {
  const withStatus = (wanted: number) => [aadhar, voter].find((record) => record?.status === wanted);
  const { VERIFIED, MANUAL_REVIEW } = VERIFICATION_STATUS;
  return withStatus(VERIFIED) ?? withStatus(MANUAL_REVIEW) ?? aadhar ?? voter;
}

/** Decides whether the player must wait for the PAN card's review, sees an earlier verdict, or chooses a document. */
export function useAddressLanding({ route }: ScreenProps<'AddressVerification'>) {
  // `linkRoute` is set if a link opened the screen. Anyone can create a link, so its other parameters are ignored.
  const { page, fromAddressVerification: isRetry = false } = route.params?.linkRoute ? {} : (route.params ?? {});
  const pageName = isRetry ? 'retry' : page;
  const [isLoadingStatus, setLoadingStatus] = useState(true);
  const [mustWaitForPan, setMustWaitForPan] = useState(false);
  const [kycVerified, setKycVerified] = useState(false);
  const [mission, setMission] = useState<Mission>();
  const [methods, setMethods] = useState<AddressMethod[]>();
  const [isRefreshing, setRefreshing] = useState(false);
  const isMounted = useIsMounted();
  const whenFocused = useWhenFocused();

  const showVerdict = (landingScreenData: DocumentRecord, isAadhar: boolean, rewardingMission?: Mission) => {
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
        mission: rewardingMission,
      }),
    );
  };

  const loadStatus = useEffectEvent(async () => {
    const isDone = await isKycDone();
    if (!isMounted.current) return;
    setKycVerified(isDone);
    landingOpened(pageName, isDone);
    const isInReview = await isPanInReview();
    if (!isMounted.current) return;
    // The loader stays behind the dialog, and closing that leaves the screen.
    if (isInReview) return whenFocused(() => setMustWaitForPan(true));
    if (isRetry) return setLoadingStatus(false);
    const earlier = await verifyAddressStatus();
    const rewardingMission = earlier && (await findMission());
    if (!isMounted.current) return;
    setMission(rewardingMission);
    const record = earlier && decisiveDocument(earlier);
    if (record) showVerdict(record, record === earlier?.aadhar, rewardingMission);
    else setLoadingStatus(false);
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
    mustWaitForPan,
    // The loader stays while the status screen is on top. `isRetry` is true once the player returns to try again.
    isLoadingStatus: isLoadingStatus && !isRetry,
    refresh: { isRunning: isRefreshing, start: refresh },
  };
}
