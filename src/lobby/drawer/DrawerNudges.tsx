import { EMAIL_STATUS, hasScreen, navigate, showUpdatePopUp, useOfferedVersion } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { NudgeBlock } from './NudgeBlock';

/** Cards in the Home screen's menu that ask the player to verify their email address and to update the app. */
export function DrawerNudges({ closeDrawer }: { closeDrawer: () => void }) {
  const emailStatus = useShallowSelector((state) => state.profileStore.emailStatus);
  const newVersion = useOfferedVersion();
  const asksToVerifyEmail = !IS_FREE_APP && emailStatus === EMAIL_STATUS.notVerfied && hasScreen('AddEmail');
  const update = () => {
    closeDrawer();
    void showUpdatePopUp();
  };
  return (
    <>
      {asksToVerifyEmail && (
        <NudgeBlock
          image={lobbyImages.report}
          title="Generate Transaction Reports"
          body="Verify your email to receive transaction summary every week."
          buttonText="VERIFY EMAIL"
          hasWhiteButton
          onPress={() => navigate('AddEmail')}
        />
      )}
      {newVersion && (
        <NudgeBlock
          title="New App Update Available"
          body={`Version ${newVersion}`}
          buttonText="UPDATE NOW"
          onPress={update}
        />
      )}
    </>
  );
}
