import { useEffect, useRef } from 'react';
import { normalize } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { IS_FREE_APP } from '@/src/core/environment';
import { lobbyImages } from '@/src/images/lobbyImages';
import { useServerClock } from '@/src/network/useServerClock';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';
import { fetchGameDetail } from '../state/fetchGameDetail';
import { handleAddCash, handleGetApp, isGetAppAdvert } from './freeLimit';

/** Many wait for midnight. */
const SPREAD_MS = 5_000;
const DAY_MS = 24 * 3_600_000;
/** The servers count by days in India, whatever zone the phone is set to. */
const INDIA_MS = 5.5 * 3_600_000;

/** The last day whose battles were asked for: one answer tells of all that are used up. */
let askedFor = 0;

/** Free battles are counted by days: who waits in the open lobby gets the new ones. */
function useNextDay() {
  const day = useServerClock((now) => Math.floor((now + INDIA_MS) / DAY_MS));
  const lockedOn = useRef(day);
  useEffect(() => {
    if (day === lockedOn.current) return;
    const asking = setTimeout(() => {
      if (day === askedFor) return;
      askedFor = day;
      void fetchGameDetail();
    }, Math.random() * SPREAD_MS);
    return () => clearTimeout(asking);
  }, [day]);
}

/** No free battle is left: what the player can do instead. */
export function LimitButton({ battle }: { battle: BattleTile }) {
  useNextDay();
  if (IS_FREE_APP && isGetAppAdvert()) {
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
