/*
 * Opens the free battles dialog with three battles left and with none. The import without names is
 * needed for its side effect, the registration of the dialogs, and `ModalPopup` is mounted here
 * because the lobby isn't on this page.
 */
import { StyleSheet, View } from 'react-native';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import '@/src/lobby/dialogs/registerLobbyDialogs';
import { ModalPopup } from '@/src/lobby/dialogs/ModalPopup';
import { Button } from '@/src/ui/Button';

/**
 * Also serves as the dialog's `onPlay`, so playing just closes it here.
 */
const close = () => updateDialogAction('NONE');

/** Opens the dialog that introduces free battles, which the app itself doesn't open yet. */
export const Promotions = () => (
  <View style={styles.list}>
    {[3, 0].map((freeBattlesRemaining) => (
      <Button
        key={freeBattlesRemaining}
        type="PURPLE"
        text={`Free battles: ${freeBattlesRemaining} left`}
        height={48}
        onPress={() => updateDialogAction('UNLIMITED_FREE_GAMES', { freeBattlesRemaining, onPlay: close })}
      />
    ))}
    <ModalPopup />
  </View>
);

const styles = StyleSheet.create({ list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
