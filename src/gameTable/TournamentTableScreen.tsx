import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform';
import { resetToHome } from '@/src/core/navigation';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { ModalPopup } from './dialogs/ModalPopup';
import { MatchView } from './MatchView';
import { prepareTable } from './prepareTable';
import { ResultView } from './ResultView';
import { StartingView } from './StartingView';

/** One round of a tournament. The next one opens by itself. */
export default function TournamentTableScreen({ route }: ScreenProps<'TournamentTable'>) {
  const { tournamentBattleUrl } = route.params;
  const [isReady, setIsReady] = useState(false);
  useEffect(() => void prepareTable().then(() => setIsReady(true)), []);
  return (
    <View style={styles.page}>
      {isReady && (
        <>
          <MatchView battleURL={tournamentBattleUrl} />
          <ModalPopup />
          <StartingView onLeave={resetToHome} />
          <ResultView onLeave={resetToHome} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: DEFAULT_LOBBY_THEME.gameTable.background, flex: 1 } });
