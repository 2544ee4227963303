import { normalize } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { IS_FREE_APP } from '@/src/core/environment';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';
import { handleAddCash, handleGetApp, opensDownloadPage } from './freeLimit';

/** Replaces the play button when no free battles are left today. A deposit makes them available again. */
export function LimitButton({ battle }: { battle: BattleTile }) {
  // The server chooses between this image, which opens the download page, and a normal button, which opens an advert.
  if (IS_FREE_APP && opensDownloadPage()) {
    return (
      <TouchableView aria-label="Get App" onPress={() => handleGetApp(battle)}>
        <Image source={lobbyImages.getApp} width={normalize(96)} height={normalize(40)} />
      </TouchableView>
    );
  }
  return (
    <Button
      text={IS_FREE_APP ? 'Get App' : DEFAULT.addCash}
      fontSize={14}
      height={normalize(40)}
      onPress={() => (IS_FREE_APP ? handleGetApp : handleAddCash)(battle)}
      style={lobbyStyles.playButton}
    />
  );
}
