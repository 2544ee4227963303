interface Screen {
  width: number;
  height: number;
  /** The height of the phone's status bar, which the card must not cover. */
  top: number;
  /** The height of the phone's home bar. */
  bottom: number;
}

/** Returns where the floating card first appears, and how far it can be moved. All values are in layout units. */
export function widgetPlace(
  screen: Screen,
  card: { width: number; height: number },
  margin: number,
  tabBarHeight: number,
) {
  const maxX = screen.width - card.width;
  const maxY = screen.height - screen.bottom - card.height;
  const minY = Math.min(screen.top, maxY);
  return { x: maxX - margin, y: Math.max(minY, maxY - tabBarHeight - margin), minX: 0, maxX, minY, maxY };
}
