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

/** Shows the match that the lobby has found, or one that was opened by a link. */
export default function GameTableScreen({ route, navigation }: ScreenProps<'GameTable'>) {
  const linkedURL = route.params?.battleURL;
  if (!linkedURL) return <FoundMatch />;
  return <LinkedMatch key={linkedURL} battleURL={linkedURL} navigation={navigation} />;
}

const useFoundURL = () => useShallowSelector(({ gameSearch }) => gameSearch.gameState.battleURL);

/** Switches to a new match when one is found meanwhile, since its entry fee has been paid. */
function FoundMatch() {
  const found = useFoundURL();
  const [battleURL, setBattleURL] = useState(found ?? '');
  // After leaving there is no match URL, but the screen stays mounted briefly.
  if (found && found !== battleURL) setBattleURL(found);
  return <MatchView key={battleURL} battleURL={battleURL} />;
}

interface LinkedMatchProps extends Pick<ScreenProps<'GameTable'>, 'navigation'> {
  battleURL: string;
}

/** A free match, opened by a link. "Play again" opens another for as many players. Gives way to a paid match. */
function LinkedMatch({ battleURL, navigation }: LinkedMatchProps) {
  const [isOpeningTable, setIsOpeningTable] = useState(false);
  useEffect(() => {
    updateGameTableModal('LOADER', LOADER_ITEM.CONNECTING);
    // After a reload the lobby reopens only its own matches; this one can only be found by its address.
    showPageAddress(tableLink(battleURL));
    return () => showPageAddress('/');
  }, [battleURL]);

  const found = useFoundURL();
  const switchToPaidMatch = useEffectEvent(() => {
    leaveTable();
    updateGameTableModal('LOADER', LOADER_ITEM.CONNECTING);
    navigation.setParams({ battleURL: undefined });
  });
  useEffect(() => {
    if (found) switchToPaidMatch();
  }, [found]);

  const playAgain = async () => {
    setIsOpeningTable(true);
    const result = await openPracticeTable(Object.keys(store.getState().gameTable.players).length);
    setIsOpeningTable(false);
    // Stay on Home if the player has gone there meanwhile.
    if (!navigation.isFocused()) return;
    if (!result.success) return showToastMessage(result.errorMessage);
    leaveTable();
    navigation.setParams({ battleURL: result.table.battleURL });
  };

  const playAgainButton = (
    <Button
      text="Play again"
      height={48}
      fontSize={16}
      isLoading={isOpeningTable}
      onPress={() => void playAgain()}
      style={{ alignSelf: 'center', width: '90%' }}
    />
  );
  return <MatchView battleURL={battleURL} nextGame={playAgainButton} />;
}
