import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showPageAddress } from '@/device/pageAddress';
import { type ScreenProps, showToastMessage } from '@/platform';
import { store } from '@/src/core/store';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { ModalPopup } from './dialogs/ModalPopup';
import { leaveTable, leaveTableForHome } from './leaveTable';
import { MatchView } from './MatchView';
import { openPracticeTable } from './openPracticeTable';
import { prepareTable } from './prepareTable';
import { ResultView } from './ResultView';
import { StartingView } from './StartingView';
import { tableLink } from './tableLink';

/** A match, and the next one against as many players. */
export default function GameTableScreen({ route, navigation }: ScreenProps<'GameTable'>) {
  const linkedURL = route.params?.battleURL;
  const [matchedURL] = useState(() => store.getState().gameSearch.gameState.battleURL ?? '');
  const battleURL = linkedURL ?? matchedURL;
  const isReady = usePreparedTable();
  const [isOpeningTable, setIsOpeningTable] = useState(false);
  useEffect(() => {
    // After a reload the lobby leads back to its own matches.
    if (!linkedURL) return;
    showPageAddress(tableLink(linkedURL));
    return () => showPageAddress('/');
  }, [linkedURL]);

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

  return (
    <View style={styles.page}>
      {isReady && (
        <>
          <MatchView key={battleURL} battleURL={battleURL} />
          <ModalPopup />
          <StartingView key={`start ${battleURL}`} onLeave={leaveTableForHome} />
          <ResultView
            isOpeningTable={isOpeningTable}
            onPlayAgain={() => void playAgain()}
            onLeave={leaveTableForHome}
          />
        </>
      )}
    </View>
  );
}

function usePreparedTable() {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => void prepareTable().then(() => setIsReady(true)), []);
  return isReady;
}

const styles = StyleSheet.create({ page: { backgroundColor: DEFAULT_LOBBY_THEME.gameTable.background, flex: 1 } });
