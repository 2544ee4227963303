import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/src/ui/Text';

/** The grid in which the gallery shows pictures and animations. */
export const Tiles = ({ children }: { children: ReactNode }) => <View style={styles.tiles}>{children}</View>;

/** One picture or animation, with its name below. */
export function Tile({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.tile} role="figure" aria-label={name}>
      <View style={styles.content}>{children}</View>
      <Text fontSize={8} color="#CDBDF5" textAlign="center" numberOfLines={2}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: { backgroundColor: 'rgba(255, 255, 255, 0.08)', borderRadius: 10, padding: 6, width: 88 },
  content: { alignItems: 'center', height: 76, justifyContent: 'center' },
});
