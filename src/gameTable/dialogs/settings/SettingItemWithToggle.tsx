import { useState } from 'react';
import { StyleSheet, Switch, View } from 'react-native';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { battleLogger } from '../../engine/logs/battleLogger';
import { LOGS_TYPE } from '../../engine/logs/LOGS_TYPE';
import { SETTINGS_HEADER_TEXT } from '../SETTINGS_HEADER_TEXT';
import { SETTINGS_COMPONENETS } from './SETTINGS_COMPONENETS';
import { settingRow } from './SettingItem';

const { SOUND, VIBRATE } = SETTINGS_COMPONENETS;

interface Props {
  EnabledImageSource: ImageSource;
  DisabledImageSource: ImageSource;
  ItemType: typeof SOUND | typeof VIBRATE;
}

/** A row of the table's settings that switches sound or vibration on and off. */
export function SettingItemWithToggle({ EnabledImageSource, DisabledImageSource, ItemType }: Props) {
  const { SoundEnabled, VibrateEnabled } = gameTableVariables;
  const [isOn, setIsOn] = useState(ItemType === SOUND ? SoundEnabled : VibrateEnabled);
  const label = SETTINGS_HEADER_TEXT[ItemType];
  const change = (value: boolean) => {
    battleLogger.write(LOGS_TYPE.GT_SETTINGS, 'TOGGLE PRESSED', ItemType, 'PREVIOUS STATE', isOn);
    // Store both settings on every change. Storing the sound tracks an event, which analytics also expects for
    // vibration.
    void gameTableVariables.SoundEnabledSetAsync(ItemType === SOUND ? value : gameTableVariables.SoundEnabled);
    void gameTableVariables.VibrateEnabledSetAsync(ItemType === VIBRATE ? value : gameTableVariables.VibrateEnabled);
    setIsOn(value);
  };
  return (
    <View style={settingRow.row}>
      <Image source={isOn ? EnabledImageSource : DisabledImageSource} width={normalize(24)} height={normalize(24)} />
      <Text fontSize={14} flex={1}>
        {label}
      </Text>
      <Switch
        aria-label={label}
        value={isOn}
        onValueChange={change}
        thumbColor={COLORS.White}
        {...BROWSER_THUMB}
        trackColor={{ false: COLORS.White3, true: COLORS.Green1 }}
        style={styles.switch}
      />
    </View>
  );
}

/** Browsers need another prop for the thumb's colour while the switch is on. The types for phones don't have it. */
const BROWSER_THUMB = { activeThumbColor: COLORS.White };

/** On iPhones, React Native would place the switch at the top of its row. */
const styles = StyleSheet.create({ switch: { alignSelf: 'center' } });
