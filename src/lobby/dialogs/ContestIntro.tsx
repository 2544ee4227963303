import { type DialogProps, Sheet } from '@/platform';
import { vevoAppConfigDefaults } from '@/src/core/configDefaults/vevoAppConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** What the contests of the lobby are. */
export function ContestIntro({ onClose }: DialogProps) {
  const { header, points = [] } =
    gameLobbyVariables.RemoteConfig?.kestrinIntroModal ?? vevoAppConfigDefaults.kestrinIntroModal;
  return (
    <Sheet
      title={header}
      text={points.map(({ title, desc }) => `${title}\n${desc}`).join('\n\n')}
      main={{ title: 'Okay', onPress: onClose }}
      onClose={onClose}
    />
  );
}
