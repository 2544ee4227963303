/** In layout units. */
interface Area {
  width: number;
  height: number;
  /** The heights of the status bar and of the home bar. */
  top: number;
  bottom: number;
}

/** Returns where the floating card is first placed, and how far it can be moved without leaving the screen. */
export function widgetPlace(area: Area, card: { width: number; height: number }, margin: number, tabBar: number) {
  const maxX = area.width - card.width;
  const maxY = area.height - area.bottom - card.height;
  const minY = Math.min(area.top, maxY);
  return { x: maxX - margin, y: Math.max(minY, maxY - tabBar - margin), minX: 0, maxX, minY, maxY };
}
