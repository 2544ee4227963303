/*
 * Feeds the game table with recorded messages through the replay functions, one button for each.
 * The last button changes nothing and logs the table's state, which shows what the earlier
 * messages did to it.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { log } from '@/protocol/log';
import { store } from '@/src/core/store';
import * as replay from '@/src/gameTable/engine/connection/replayMessages';
import { Button } from '@/src/ui/Button';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';

/**
 * The labels are the React keys, so they must differ. The last entry reads the store when pressed;
 * reading it here would log the state from the time of loading.
 */
const BUTTONS: [label: string, onPress: () => void][] = [
  ['Game State', replay.saveGameState],
  ['Turn Info', replay.saveTurnInfo],
  ['Game Tip', replay.saveGameTip],
  ['Chat Receive', replay.saveChatReceive],
  ['Forced Position Update', replay.saveForcedPositionUpdate],
  ['Game Object Serv Var Update', replay.saveGameObjectServVarsUpdate],
  ['Game Result', replay.saveGameResult],
  ['End Game', replay.saveEndGame],
  ['Game State Serv Var Update', replay.saveGameStateServVarsUpdate],
  ['Score Info', replay.saveScoreInfo],
  ['Player Serv Var Update', replay.savePlayerServVarUpdate],
  ['Sync Start Game', replay.saveSyncStartGame],
  ['log State', () => log.info(store.getState().gameTable)],
];

/** Each button makes the table handle a sample message. `isStrip` puts them in a row, to leave the table visible. */
export function SampleMessages({ isStrip = false }) {
  // Without `isStrip`, the list scrolls vertically and fills the page.
  return (
    <ScrollView horizontal={isStrip} style={isStrip ? styles.strip : styles.page} contentContainerStyle={styles.list}>
      {BUTTONS.map(([label, onPress]) => (
        <Button key={label} text={label} height={48} onPress={onPress} />
      ))}
    </ScrollView>
  );
}

/**
 * A ScrollView grows by default. `strip` turns that off, so the row is as high as its buttons and
 * the table above gets the rest.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.gameTable.background, flex: 1 },
  strip: { flexGrow: 0 },
  list: { gap: 8, padding: 16 },
});
