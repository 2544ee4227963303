import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { languagesJson, normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { DrawerItem } from './drawerItems';
import type { ItemTag } from './getItemTag';

interface DrawerItemViewProps {
  item: DrawerItem;
  tag?: ItemTag;
  /** While the returned promise is pending, the item shows a spinner and ignores taps. */
  onPress: () => void | Promise<void>;
}

export function DrawerItemView({ item: { name, text, icon }, tag, onPress }: DrawerItemViewProps) {
  const [isBusy, setIsBusy] = useState(false);
  const press = () => {
    setIsBusy(true);
    void Promise.resolve(onPress()).finally(() => setIsBusy(false));
  };
  return (
    <TouchableView style={styles.row} aria-busy={isBusy} onPress={isBusy ? undefined : press}>
      <Image source={icon} width={ICON} height={ICON} />
      <Text fontSize={14} weight="medium" numberOfLines={2} style={styles.label}>
        {languagesJson.getValue('navDrawerItem', text)}
      </Text>
      {tag && (
        <View style={[styles.tag, { backgroundColor: tag.color }]}>
          <Text fontSize={10} weight="semibold" color={tag.isCount ? COLORS.White : COLORS.Black}>
            {tag.text}
          </Text>
        </View>
      )}
      {isBusy && <ActivityIndicator color={COLORS.White} style={styles.end} />}
      {!isBusy && name !== 'logout' && (
        <Image source={lobbyImages.rightArrowCurved} width={ARROW} height={ARROW} style={styles.end} />
      )}
    </TouchableView>
  );
}

const ICON = normalize(24);
const ARROW = normalize(16);
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), height: normalize(52) },
  // Some scripts are taller than Latin and would be clipped.
  label: { flexShrink: 1, lineHeight: normalize(25) },
  tag: {
    alignItems: 'center',
    borderRadius: normalize(10),
    height: normalize(20),
    justifyContent: 'center',
    minWidth: normalize(20),
    paddingHorizontal: normalize(6),
  },
  end: { marginLeft: 'auto' },
});
