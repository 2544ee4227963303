import { type ReactNode, useState } from 'react';
import {
  PanResponder,
  type PanResponderGestureState,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { dragSurface } from '@/device/dragSurface';
import { normalize, portraitHeight, portraitWidth } from '@/platform/core/theme/normalize';

/** A touch that moves less than this is a tap. */
const MIN_DRAG_DISTANCE = normalize(10);

interface MovableBounds {
  minX?: number;
  maxX?: number;
  minY?: number;
  maxY?: number;
}

interface Props extends MovableBounds {
  /** The initial position. Later changes to it or to the bounds are ignored. */
  x?: number;
  y?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const clamp = (value: number, min: number, max: number) => Math.max(min, Math.min(max, value));

/** A floating view that can be dragged and stays where it is dropped. */
export function MovableView({ disabled = false, style, children, ...initial }: Props) {
  const [position, setPosition] = useState({ x: initial.x ?? 0, y: initial.y ?? 0 });
  const [isDragged, setIsDragged] = useState(false);
  const [{ panHandlers }] = useState(() => {
    const { minX = 0, maxX = portraitWidth, minY = 0, maxY = portraitHeight } = initial;
    let lastDrop = position;
    let touchStart = { x: 0, y: 0 };
    // `dx` and `dy` count from `x0`, `y0`, where the touch became a drag. In a quick swipe, that is far from its start.
    const positionDuring = ({ x0, y0, dx, dy }: PanResponderGestureState) => ({
      x: clamp(lastDrop.x + x0 - touchStart.x + dx, minX, maxX),
      y: clamp(lastDrop.y + y0 - touchStart.y + dy, minY, maxY),
    });
    const isDrag = (_event: unknown, { dx, dy }: PanResponderGestureState) =>
      Math.max(Math.abs(dx), Math.abs(dy)) >= MIN_DRAG_DISTANCE;
    const drop = (_event: unknown, drag: PanResponderGestureState) => {
      lastDrop = positionDuring(drag);
      setIsDragged(false);
    };
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: ({ nativeEvent }) => {
        touchStart = { x: nativeEvent.pageX, y: nativeEvent.pageY };
        return false;
      },
      onMoveShouldSetPanResponder: isDrag,
      onMoveShouldSetPanResponderCapture: isDrag,
      onPanResponderGrant: (_event, drag) => {
        setIsDragged(true);
        setPosition(positionDuring(drag));
      },
      onPanResponderMove: (_event, drag) => setPosition(positionDuring(drag)),
      onPanResponderRelease: drop,
      onPanResponderTerminate: drop,
      onPanResponderTerminationRequest: () => false,
    });
  });
  return (
    <View
      {...(!disabled && panHandlers)}
      style={[styles.movable, dragSurface, style, { left: position.x, top: position.y }]}
    >
      {/* Untouchable while dragged: otherwise releasing it would press the button under the finger. `collapsable={false}`
          makes phones keep the native view while this changes. */}
      <View collapsable={false} style={isDragged && styles.untouchable}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  movable: { position: 'absolute', zIndex: 1 },
  untouchable: { pointerEvents: 'none' },
});
