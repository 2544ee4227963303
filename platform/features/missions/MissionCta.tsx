import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { missionButtonPressed } from './events';
import { isClaimable, type Mission, type MissionPage, plainText } from './mission';
import { redirectOf } from './redirectOf';
import { useMissionClaim } from './useMissionClaim';

interface Props {
  mission: Mission;
  page: MissionPage;
  onClaim: () => void;
}

/** Claims the reward, or leads to where the mission is done. There is none when neither can be. */
export function MissionCta({ mission, page, onClaim }: Props) {
  const { isBusy, claim } = useMissionClaim(mission, page, true);
  if (isClaimable(mission)) {
    const press = async () => {
      if (await claim()) onClaim();
    };
    return (
      <MainButton
        title={languagesJson.getValue('missions', 'claimReward')}
        isBusy={isBusy}
        onPress={() => void press()}
      />
    );
  }
  const redirect = redirectOf(mission);
  if (!mission.btnTxt || mission.expired || !redirect) return null;
  const follow = () => {
    missionButtonPressed(mission, page, true);
    redirect();
  };
  return <MainButton title={plainText(mission.btnTxt)} onPress={follow} />;
}
