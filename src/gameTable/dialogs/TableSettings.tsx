/*
 * Shows a sheet with one switch for sound and one for vibration. The values start from
 * `gameTableVariables`; after that, each `Setting` keeps its own copy for display and passes
 * changes back through `onChange`, which starts an asynchronous write. The rows share no state, so
 * switching one does not render the other again.
 */
import { useState } from 'react';
import { StyleSheet, Switch, View } from 'react-native';
import { type DialogProps, normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { GAME_TABLE_SETTING } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { SETTINGS_COMPONENETS } from '../engine/enumerations';
import { gameTableVariables } from '../engine/gameTableVariables';
import { SETTINGS_HEADER_TEXT } from './SETTINGS_HEADER_TEXT';
import { TableSheet } from './TableSheet';

const { SETTING_CONTAINER, SOUND, VIBRATE } = SETTINGS_COMPONENETS;
const { VOLUME_ON, VOLUME_OFF, VIBRATE_ON, VIBRATE_OFF } = GAME_TABLE_SETTING;

/** What can be changed while a match runs. */
export const TableSettings = ({ onClose }: DialogProps) => (
  <TableSheet closable onClose={onClose}>
    <View style={styles.panel}>
      <Text role="heading" fontSize={18} weight="semibold">
        {SETTINGS_HEADER_TEXT[SETTING_CONTAINER]}
      </Text>
      <Setting
        label={SETTINGS_HEADER_TEXT[SOUND]}
        images={[VOLUME_OFF, VOLUME_ON]}
        initial={gameTableVariables.SoundEnabled}
        onChange={(isOn) => void gameTableVariables.SoundEnabledSetAsync(isOn)}
      />
      <Setting
        label={SETTINGS_HEADER_TEXT[VIBRATE]}
        images={[VIBRATE_OFF, VIBRATE_ON]}
        initial={gameTableVariables.VibrateEnabled}
        onChange={(isOn) => void gameTableVariables.VibrateEnabledSetAsync(isOn)}
      />
    </View>
  </TableSheet>
);

interface SettingProps {
  label: string;
  /** While it is off and on. */
  images: [ImageSource, ImageSource];
  /**
   * Read when the row mounts. A later change of this prop does not move the switch.
   */
  initial: boolean;
  onChange: (isOn: boolean) => void;
}

/**
 * The order in `images` matters: off comes first. With sound off, `isOn` is false and the row
 * shows `VOLUME_OFF`; after a tap it is true and the row shows `VOLUME_ON`.
 */
function Setting({ label, images: [off, on], initial, onChange }: SettingProps) {
  const [isOn, setIsOn] = useState(initial);
  // The local state has to change here as well, because `Switch` is controlled: with `value` left
  // as it was, it would jump back after the tap. The callers discard the promise of the write, so
  // the row shows the new value without waiting for it.
  const change = (value: boolean) => {
    setIsOn(value);
    onChange(value);
  };
  return (
    <View style={styles.row}>
      <Image source={isOn ? on : off} width={normalize(24)} height={normalize(24)} />
      <Text fontSize={15} flex={1}>
        {label}
      </Text>
      <Switch
        aria-label={label}
        value={isOn}
        onValueChange={change}
        thumbColor={COLORS.White}
        {...BROWSER_THUMB}
        trackColor={{ false: COLORS.White3, true: COLORS.Green1 }}
      />
    </View>
  );
}

/** The browser's switch has a colour of its own while it is on. */
const BROWSER_THUMB = { activeThumbColor: COLORS.White };

const styles = StyleSheet.create({
  panel: {
    gap: normalize(6),
    padding: normalize(20),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 52 },
});
