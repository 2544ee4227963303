/*
 * Opens the real game table in a full-screen modal, with a strip of sample messages under it. The
 * table takes the height that the strip leaves.
 */
import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { prepareTable } from '@/src/gameTable/prepareTable';
import { GameTableContainer } from '@/src/gameTable/screen/GameTableContainer';
import { Button } from '@/src/ui/Button';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { SampleMessages } from './SampleMessages';

/** The gallery's section for the game table. Without a server, the buttons below the table send it sample messages. */
export function OfflineTable() {
  // Records the wish to open the table, even while it is still being prepared. The modal then
  // appears as soon as `isReady` is true as well.
  const [isOpen, setIsOpen] = useState(false);
  const [isReady, setIsReady] = useState(false);
  // Preparation begins when the section is mounted, not at the press, and isn't repeated when the
  // modal is reopened.
  useEffect(() => void prepareTable().then(() => setIsReady(true)), []);
  return (
    <>
      <Button text="Open the table" height={48} fontSize={15} onPress={() => setIsOpen(true)} />
      <Modal visible={isOpen && isReady} onRequestClose={() => setIsOpen(false)}>
        <SafeAreaProvider style={styles.page}>
          <View style={styles.table}>
            <GameTableContainer />
          </View>
          <SampleMessages isStrip />
        </SafeAreaProvider>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.gameTable.background },
  table: { flex: 1 },
});
