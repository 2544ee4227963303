import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { gone } from '@/device/gone';
import { AnimatedTile, normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';

const MARGIN = normalize(10);
const TILE = { height: normalize(160), width: normalize(120) };

/** A moving picture over the battles, which leads to stories. It stays within the lobby, clear of header and tabs. */
export function StoryTile() {
  const [lobby, setLobby] = useState<{ width: number; height: number }>();
  const [isClosed, setClosed] = useState(false);
  // The contest's card lies in the same place.
  const hasContest = useShallowSelector(
    ({ cashGame, tournament }) => cashGame.activeTemplateIdForWidget !== '' || tournament.showFloatingInfo,
  );
  if (isClosed) return null;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Behind another tab it has no size.
    if (layout.height > 0) setLobby({ width: Math.round(layout.width), height: Math.round(layout.height) });
  };
  return (
    <View onLayout={measure} style={styles.lobby}>
      {lobby && (
        <View style={hasContest ? gone : styles.lobby}>
          <AnimatedTile
            // Its bounds are read once.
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
  // On phones the tile would else lie over what comes up in the lobby.
  lobby: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 0 },
});
