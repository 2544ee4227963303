import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { SETTINGS_HEADER_TEXT } from '../SETTINGS_HEADER_TEXT';
import type { SETTINGS_COMPONENETS } from './SETTINGS_COMPONENETS';

interface Props {
  ImageSource: ImageSource;
  ItemType: SETTINGS_COMPONENETS;
  onPress: () => void;
}

/** A row of the table's settings that opens another panel or dialog. */
export const SettingItem = ({ ImageSource, ItemType, onPress }: Props) => (
  <TouchableView style={settingRow.row} onPress={onPress}>
    <Image source={ImageSource} width={normalize(24)} height={normalize(24)} />
    <Text fontSize={14}>{SETTINGS_HEADER_TEXT[ItemType]}</Text>
  </TouchableView>
);

/** The style of all rows in the settings. */
export const settingRow = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
});
