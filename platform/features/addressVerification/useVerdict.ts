import { useEffect, useEffectEvent, useState } from 'react';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { refreshMoney } from '@/platform/core/profile/money';
import { fetchProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getCategoryMissionsList } from '../missions/calls';
import { isClaimable, MISSION_CATEGORY, type Mission } from '../missions/mission';
import { type DocumentRecord, verifyAadharStatus, verifyAddressStatus, verifyVoterId } from './calls';
import { aadharVerdictShown, verdictShown } from './events';
import type { StatusParams } from './routes';
import { hasKnownVerdict } from './statusView';
import { storeVerifiedAddress } from './storeVerifiedAddress';

const { REJECTED, VERIFIED } = VERIFICATION_STATUS;

/** Returns the verdict that the server has stored. Ignores a rejection, as it may be that of an earlier document. */
async function fetchStoredVerdict({ fromAadharScreen }: StatusParams) {
  const stored = await verifyAddressStatus();
  const record = fromAadharScreen ? stored?.aadhar : stored?.voter;
  return record?.status === REJECTED ? undefined : record;
}

const submitDocument = ({ fromAadharScreen, taskId, voterId, name, selectedState, extractedState }: StatusParams) =>
  fromAadharScreen
    ? verifyAadharStatus(taskId)
    : verifyVoterId({ taskId, voterId, name, state: selectedState, extractedState });

/** After a lost response: the server may have stored a verdict, or may never have received the document. */
const recoverVerdict = async (params: StatusParams) => (await fetchStoredVerdict(params)) ?? submitDocument(params);

const requestVerdict = async (params: StatusParams) => (await submitDocument(params)) ?? recoverVerdict(params);

/** Gets the verdict and updates the profile with it, even if the player has left the screen meanwhile. */
async function loadVerdict(params: StatusParams, request = requestVerdict): Promise<DocumentRecord> {
  const session = currentSession();
  const record = (await request(params)) ?? {};
  // Another user may have signed in while the call was running.
  if (session !== currentSession()) return record;
  TorvexPlatform.getStoreInstance()?.dispatch(fetchProfileDataAction());
  void refreshMoney();
  if (record.status === VERIFIED) void storeVerifiedAddress(record.state || params.selectedState);
  const trackVerdict = params.fromAadharScreen ? aadharVerdictShown : verdictShown;
  trackVerdict(record.status, record.remark);
  return record;
}

function trackKnownVerdict({ isServerError, hasUserDenied, fromLandingScreen, landingScreenData }: StatusParams) {
  if (hasUserDenied) verdictShown(REJECTED, 'User Denied Access');
  else if (isServerError) verdictShown(REJECTED, 'Server Error');
  else if (fromLandingScreen) verdictShown(landingScreenData?.status, landingScreenData?.remark);
}

const findReward = async (): Promise<Mission | undefined> =>
  (await getCategoryMissionsList(MISSION_CATEGORY.AddressVerification))?.find(isClaimable);

/** Returns the verdict on a document, and the reward for it. New parameters stand for another document. */
export function useVerdict(params: StatusParams) {
  const [loaded, setLoaded] = useState<{ params: StatusParams; record: DocumentRecord }>();
  const [reward, setReward] = useState<Mission>();
  // Without a mission, there is no reward to wait for.
  const [isRewardKnown, setRewardKnown] = useState(!params.mission?.id);

  useEffect(() => {
    if (hasKnownVerdict(params)) {
      trackKnownVerdict(params);
      // A review may have ended since the player's address was last loaded.
      if (params.landingScreenData?.status === VERIFIED) void storeVerifiedAddress(params.landingScreenData.state);
      return;
    }
    let isNewest = true;
    void loadVerdict(params).then((record) => {
      if (isNewest) setLoaded({ params, record });
    });
    return () => {
      isNewest = false;
    };
  }, [params]);

  const loadedRecord = loaded?.params === params ? loaded.record : undefined;
  const record = hasKnownVerdict(params) ? (params.landingScreenData ?? {}) : loadedRecord;
  const isVerified = record?.status === VERIFIED;
  useOnReconnect(() => {
    // Without a status, the response was probably lost.
    if (!loadedRecord || loadedRecord.status) return;
    void loadVerdict(params, recoverVerdict).then((stored) => {
      setLoaded((last) => (last?.params === params ? { params, record: stored } : last));
    });
  });
  // The reward can be claimed only after the verdict, so the mission is fetched again.
  const loadReward = useEffectEvent(async () => {
    if (isRewardKnown) return;
    setReward(await findReward());
    setRewardKnown(true);
  });
  useEffect(() => {
    if (isVerified) void loadReward();
  }, [isVerified]);
  return { record, reward, isRewardKnown };
}
