import { useEffect, useEffectEvent, useState } from 'react';
import { showPageAddress } from '@/device/pageAddress';
import { type ScreenProps, showToastMessage } from '@/platform';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { store, useShallowSelector } from '@/src/core/store';
import { Button } from '@/src/ui/Button';
import { LOADER_ITEM } from './dialogs/LOADER_ITEM';
import { leaveTable } from './leaveTable';
import { MatchView } from './MatchView';
import { openPracticeTable } from './openPracticeTable';
import { tableLink } from './tableLink';

/** The match that the lobby has found, or one that was opened by its address. */
export default function GameTableScreen({ route, navigation }: ScreenProps<'GameTable'>) {
  const linkedURL = route.params?.battleURL;
  if (!linkedURL) return <FoundMatch />;
  return <LinkedMatch key={linkedURL} battleURL={linkedURL} navigation={navigation} />;
}

const useFoundURL = () => useShallowSelector(({ gameSearch }) => gameSearch.gameState.battleURL);

/** Another match found meanwhile takes its place: it has been paid for. */
function FoundMatch() {
  const found = useFoundURL();
  const [battleURL, setBattleURL] = useState(found ?? '');
  // Who leaves has none any more, but the screen stays for a moment.
  if (found && found !== battleURL) setBattleURL(found);
  return <MatchView key={battleURL} battleURL={battleURL} />;
}

interface LinkedMatchProps extends Pick<ScreenProps<'GameTable'>, 'navigation'> {
  battleURL: string;
}

/** A match without an entry fee, and the next one against as many players. It gives way to one that has been paid for. */
function LinkedMatch({ battleURL, navigation }: LinkedMatchProps) {
  const [isOpeningTable, setIsOpeningTable] = useState(false);
  useEffect(() => {
    updateGameTableModal('LOADER', LOADER_ITEM.CONNECTING);
    // After a reload the lobby leads back to its own matches; to this one only its address does.
    showPageAddress(tableLink(battleURL));
    return () => showPageAddress('/');
  }, [battleURL]);

  const found = useFoundURL();
  const giveWay = useEffectEvent(() => {
    leaveTable();
    updateGameTableModal('LOADER', LOADER_ITEM.CONNECTING);
    navigation.setParams({ battleURL: undefined });
  });
  useEffect(() => {
    if (found) giveWay();
  }, [found]);

  const playAgain = async () => {
    setIsOpeningTable(true);
    const result = await openPracticeTable(Object.keys(store.getState().gameTable.players).length);
    setIsOpeningTable(false);
    // Who has gone Home meanwhile stays there.
    if (!navigation.isFocused()) return;
    if (!result.success) return showToastMessage(result.errorMessage);
    leaveTable();
    navigation.setParams({ battleURL: result.table.battleURL });
  };

  const again = (
    <Button
      text="Play again"
      height={48}
      fontSize={16}
      isLoading={isOpeningTable}
      onPress={() => void playAgain()}
      style={{ alignSelf: 'center', width: '90%' }}
    />
  );
  return <MatchView battleURL={battleURL} nextGame={again} />;
}
