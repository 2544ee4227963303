import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { AnimatedTile, normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';

const MARGIN = normalize(10);
const TILE = { height: normalize(160), width: normalize(120) };

/** An animated tile over the battles that opens the stories. It stays clear of the header and the tabs. */
export function StoryTile() {
  const [lobby, setLobby] = useState<{ width: number; height: number }>();
  const [isClosed, setClosed] = useState(false);
  // The floating contest card appears in the same place.
  const hasContest = useShallowSelector(
    ({ cashGame, tournament }) => cashGame.activeTemplateIdForWidget !== '' || tournament.showFloatingInfo,
  );
  if (isClosed) return null;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // The size is 0 while another tab is open.
    if (layout.height > 0) setLobby({ width: Math.round(layout.width), height: Math.round(layout.height) });
  };
  return (
    <View onLayout={measure} style={styles.lobby}>
      {lobby && (
        <View style={hasContest ? hiddenStyle : styles.lobby}>
          <AnimatedTile
            // The bounds are only read when the tile is mounted.
            key={`${lobby.width} ${lobby.height}`}
            source="gameLobby"
            shouldTileBeMovable
            positionX={lobby.width - TILE.width - MARGIN}
            positionY={lobby.height - TILE.height - MARGIN}
            maxX={lobby.width}
            maxY={lobby.height}
            onClosePressed={() => setClosed(true)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Otherwise, on phones, the tile would cover the lobby's overlays.
  lobby: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 0 },
});
