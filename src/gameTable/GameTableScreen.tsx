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

/** The screen of a battle: of the match that the lobby has found, or of a free one that was opened by a link. */
export default function GameTableScreen({ route, navigation }: ScreenProps<'GameTable'>) {
  const linkedURL = route.params?.battleURL;
  if (!linkedURL) return <FoundMatch />;
  return <LinkedMatch key={linkedURL} battleURL={linkedURL} navigation={navigation} />;
}

const useFoundMatchURL = () => useShallowSelector(({ gameSearch }) => gameSearch.gameState.battleURL);

/** Switches to another match if the lobby finds one meanwhile, since its entry fee has been paid. */
function FoundMatch() {
  const foundURL = useFoundMatchURL();
  const [battleURL, setBattleURL] = useState(foundURL ?? '');
  // After leaving, `foundURL` is empty, but the screen stays mounted briefly: keep the address until then.
  if (foundURL && foundURL !== battleURL) setBattleURL(foundURL);
  return <MatchView key={battleURL} battleURL={battleURL} />;
}

interface LinkedMatchProps extends Pick<ScreenProps<'GameTable'>, 'navigation'> {
  battleURL: string;
}

/** A free match that was opened by a link. If the lobby finds a match meanwhile, that one replaces it. */
function LinkedMatch({ battleURL, navigation }: LinkedMatchProps) {
  const [isOpeningTable, setIsOpeningTable] = useState(false);
  useEffect(() => {
    // For matches that the lobby finds, the search opens this dialog.
    updateGameTableModal('LOADER', LOADER_ITEM.CONNECTING);
    // Show the link as the page's address, so that reloading the page reopens the match. The lobby doesn't know of it.
    showPageAddress(tableLink(battleURL));
    return () => showPageAddress('/');
  }, [battleURL]);

  const foundURL = useFoundMatchURL();
  const switchToFoundMatch = useEffectEvent(() => {
    leaveTable();
    updateGameTableModal('LOADER', LOADER_ITEM.CONNECTING);
    navigation.setParams({ battleURL: undefined });
  });
  useEffect(() => {
    if (foundURL) switchToFoundMatch();
  }, [foundURL]);

  const playAgain = async () => {
    setIsOpeningTable(true);
    const playerCount = Object.keys(store.getState().gameTable.players).length;
    const result = await openPracticeTable(playerCount);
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
