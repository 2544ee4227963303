import { useEffect, useEffectEvent, useState } from 'react';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { refreshMoney } from '@/platform/core/profile/money';
import { fetchProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getCategoryMissionsList } from '../missions/calls';
import { isClaimable, MISSION_CATEGORY, type Mission } from '../missions/mission';
import { type DocumentRecord, verifyAadharStatus, verifyVoterId } from './calls';
import { aadharVerdictShown, verdictShown } from './events';
import { keepProvedAddress } from './keepProvedAddress';
import type { StatusParams } from './routes';
import { isPreset } from './statusView';

const { REJECTED, VERIFIED } = VERIFICATION_STATUS;

const askForVerdict = ({ fromAadharScreen, taskId, voterId, name, selectedState, extractedState }: StatusParams) =>
  fromAadharScreen
    ? verifyAadharStatus(taskId)
    : verifyVoterId({ taskId, voterId, name, state: selectedState, extractedState });

/** Sends the document to be checked. Also when the player has left meanwhile, the menu and the gates learn of it. */
async function judge(params: StatusParams): Promise<DocumentRecord> {
  const session = currentSession();
  const record = (await askForVerdict(params)) ?? {};
  // The answer may come to the next user.
  if (session !== currentSession()) return record;
  TorvexPlatform.getStoreInstance()?.dispatch(fetchProfileDataAction());
  void refreshMoney();
  if (record.status === VERIFIED) void keepProvedAddress(record.state || params.selectedState);
  const report = params.fromAadharScreen ? aadharVerdictShown : verdictShown;
  report(record.status, record.remark);
  return record;
}

function reportPreset({ isServerError, hasUserDenied, fromLandingScreen, landingScreenData }: StatusParams) {
  if (hasUserDenied) verdictShown(REJECTED, 'User Denied Access');
  else if (isServerError) verdictShown(REJECTED, 'Server Error');
  else if (fromLandingScreen) verdictShown(landingScreenData?.status, landingScreenData?.remark);
}

const findReward = async (): Promise<Mission | undefined> =>
  (await getCategoryMissionsList(MISSION_CATEGORY.AddressVerification))?.find(isClaimable);

/** Each new set of parameters is a document of its own, which is sent once. */
export function useVerdict(params: StatusParams) {
  const [judged, setJudged] = useState<{ params: StatusParams; record: DocumentRecord }>();
  const [reward, setReward] = useState<Mission>();
  const [isRewardKnown, setRewardKnown] = useState(!params.mission?.id);

  useEffect(() => {
    if (isPreset(params)) {
      reportPreset(params);
      if (params.landingScreenData?.status === VERIFIED) void keepProvedAddress(params.landingScreenData.state);
      return;
    }
    let isNewest = true;
    void judge(params).then((record) => {
      if (isNewest) setJudged({ params, record });
    });
    return () => {
      isNewest = false;
    };
  }, [params]);

  const known = judged?.params === params ? judged.record : undefined;
  const record = isPreset(params) ? (params.landingScreenData ?? {}) : known;
  const isVerified = record?.status === VERIFIED;
  // The mission can be claimed only once there is a verdict: what was known of it before is too old.
  const lookForReward = useEffectEvent(async () => {
    if (isRewardKnown) return;
    setReward(await findReward());
    setRewardKnown(true);
  });
  useEffect(() => {
    if (isVerified) void lookForReward();
  }, [isVerified]);
  return { record, reward, isRewardKnown };
}
