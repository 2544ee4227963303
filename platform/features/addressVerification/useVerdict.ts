import { useEffect, useEffectEvent, useState } from 'react';
import { useConnectionBack } from '@/platform/core/events/useConnectionBack';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { refreshMoney } from '@/platform/core/profile/money';
import { fetchProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getCategoryMissionsList } from '../missions/calls';
import { isClaimable, MISSION_CATEGORY, type Mission } from '../missions/mission';
import { type DocumentRecord, verifyAadharStatus, verifyAddressStatus, verifyVoterId } from './calls';
import { aadharVerdictShown, verdictShown } from './events';
import { keepProvedAddress } from './keepProvedAddress';
import type { StatusParams } from './routes';
import { isPreset } from './statusView';

const { REJECTED, VERIFIED } = VERIFICATION_STATUS;

/** What the server has kept of a document whose verdict was lost. A refusal may be that of an earlier one. */
async function keptVerdict({ fromAadharScreen }: StatusParams) {
  const kept = await verifyAddressStatus();
  const record = fromAadharScreen ? kept?.aadhar : kept?.voter;
  return record?.status === REJECTED ? undefined : record;
}

/** Sends the document to be checked. */
const send = ({ fromAadharScreen, taskId, voterId, name, selectedState, extractedState }: StatusParams) =>
  fromAadharScreen
    ? verifyAadharStatus(taskId)
    : verifyVoterId({ taskId, voterId, name, state: selectedState, extractedState });

/** Where nothing is kept, the server may never have got the document: it is sent once more. */
const findVerdict = async (params: StatusParams) => (await keptVerdict(params)) ?? send(params);

const askForVerdict = async (params: StatusParams) => (await send(params)) ?? findVerdict(params);

/** Also when the player has left meanwhile, the menu and the gates learn of the verdict. */
async function judge(params: StatusParams, ask = askForVerdict): Promise<DocumentRecord> {
  const session = currentSession();
  const record = (await ask(params)) ?? {};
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

/** Each new set of parameters is a document of its own. */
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
  useConnectionBack(() => {
    if (!known || known.status) return;
    void judge(params, findVerdict).then((kept) => {
      setJudged((last) => (last?.params === params ? { params, record: kept } : last));
    });
  });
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
