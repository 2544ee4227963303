/*
 * The menu from which the other settings panels are reached. The two switches handle their changes
 * themselves, while the other rows lead away: two swap the menu for another table dialog through
 * `updateGameTableModal`, and the report closes the menu and opens a dialog of the platform.
 */
import { StyleSheet } from 'react-native';
import { type DialogProps, normalize, openPlatformDialog } from '@/platform';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { store } from '@/src/core/store';
import { GAME_TABLE_SETTING } from '@/src/images/tableImages';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SETTINGS_COMPONENETS } from './SETTINGS_COMPONENETS';
import { SettingItem } from './SettingItem';
import { SettingItemWithToggle } from './SettingItemWithToggle';
import { SettingsModal } from './SettingsModal';

const { SETTING_CONTAINER, SOUND, VIBRATE, REPORT_ISSUE, SECURITY, RNG_CERTIFICATE } = SETTINGS_COMPONENETS;
/**
 * `SECURITY` is renamed because the line above already declares that name for the panel; here it
 * is a group of images.
 */
const { VOLUME_ON, VOLUME_OFF, VIBRATE_ON, VIBRATE_OFF, REPORT, SECURITY: SAFETY, RNG } = GAME_TABLE_SETTING;

/** What the ID in an issue report identifies. */
const MATCH_ID_TYPE = 1;

/** The settings menu at the table. */
export function SettingsContainer({ onClose }: DialogProps) {
  // The ids are read at the moment of the press, so the menu needs no subscription to the store.
  // Outside tournaments `tournamentInfo` is empty and `historyId` is undefined.
  const reportIssue = () => {
    // The help dialog is not opened through `updateGameTableModal`, so the menu has to be closed
    // explicitly.
    onClose();
    openPlatformDialog('HELP', {
      id: gameTableVariables.BattleId,
      idType: MATCH_ID_TYPE,
      // The history lists a tournament as one game.
      historyId: store.getState().gameTable.tournamentInfo.id,
      gamename: 'Zave Quorvane',
    });
  };
  return (
    <SettingsModal type={SETTING_CONTAINER} onClose={onClose} style={styles.menu}>
      <SettingItemWithToggle EnabledImageSource={VOLUME_ON} DisabledImageSource={VOLUME_OFF} ItemType={SOUND} />
      <SettingItemWithToggle EnabledImageSource={VIBRATE_ON} DisabledImageSource={VIBRATE_OFF} ItemType={VIBRATE} />
      <SettingItem ImageSource={REPORT} ItemType={REPORT_ISSUE} onPress={reportIssue} />
      <SettingItem ImageSource={SAFETY.ICON} ItemType={SECURITY} onPress={() => updateGameTableModal('SECURITY')} />
      <SettingItem
        ImageSource={RNG.ICON}
        ItemType={RNG_CERTIFICATE}
        onPress={() => updateGameTableModal('RNG_CERTIFICATE')}
      />
    </SettingsModal>
  );
}

/**
 * Overrides the frame's full width: the menu becomes a narrow card at the right.
 */
const styles = StyleSheet.create({ menu: { alignSelf: 'flex-end', width: normalize(220) } });
