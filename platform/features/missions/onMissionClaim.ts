import { openNotice } from '@/platform/core/dialogs/openNotice';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { atLogout } from '@/platform/core/session/atLogout';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { wait } from '@/platform/core/utils/wait';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getClaimedMissionsList, getClaimMissionDetails, getClaimMissionReward } from './calls';
import { rewardClaimed } from './events';
import type { Mission, MissionPage } from './mission';
import { tellMissionPages } from './tellMissionPages';

const LOOK_AGAIN_MS = 4_000;
const MAY_STILL_COME_MS = 40_000;

const running = new Map<string, Promise<boolean>>();
atLogout(() => running.clear());

/**
 * Claims the reward, and says how that went. It moves money: whoever presses again meanwhile, here or on another
 * screen, waits for the claim that is under way. Answers whether the reward is there.
 */
export function onMissionClaim(mission: Mission, page: MissionPage, fromDetailsPage = false): Promise<boolean> {
  const begun = running.get(mission.id);
  if (begun !== undefined) return begun;
  const claim = claimReward(mission, page, fromDetailsPage).finally(() => {
    if (running.get(mission.id) === claim) running.delete(mission.id);
  });
  running.set(mission.id, claim);
  return claim;
}

async function claimReward(mission: Mission, page: MissionPage, fromDetailsPage: boolean): Promise<boolean> {
  const { id, missionId, cNm: missionType } = mission;
  const session = currentSession();
  const isSameUser = () => session === currentSession();

  const offer = await getClaimMissionDetails(id);
  if (!isSameUser()) return false;
  if (!offer?.isGranted) {
    // It may have been claimed on another phone.
    tellMissionPages();
    return fail(offer?.message);
  }
  const answer = await getClaimMissionReward(id);
  const isPaid = answer?.isGranted ?? (await isInClaimedList(id, isSameUser));
  if (!isSameUser()) return false;

  void refreshMoney();
  tellMissionPages();
  if (!isPaid) return fail(answer?.message);
  const { details } = offer;
  rewardClaimed(mission, page, fromDetailsPage, details);
  const data = { reward: details.txt1, id, missionId, missionType, fromDetailsPage };
  openNotice({ type: 'MISSION_CLAIM_SUCCESS', data });
  return true;
}

/**
 * The claimed missions know what has become of a claim whose answer was lost. Asks until they can be loaded, and for a
 * while longer, since a slow server may still be at it.
 */
async function isInClaimedList(id: string, isAwaited: () => boolean): Promise<boolean> {
  for (let waitedMs = 0; isAwaited(); waitedMs += LOOK_AGAIN_MS) {
    const claimed = await getClaimedMissionsList();
    if (claimed?.list.some((mission) => mission.id === id)) return true;
    if (claimed && waitedMs >= MAY_STILL_COME_MS) return false;
    if (waitedMs === 0 && isAwaited()) {
      showToastMessage(languagesJson.getValue('gameMissions', 'claimUnknown'), true, true);
    }
    await wait(LOOK_AGAIN_MS);
  }
  return false;
}

function fail(message?: string) {
  showToastMessage(message || languagesJson.getValue('gameMissions', 'claimFailed'));
  return false;
}
