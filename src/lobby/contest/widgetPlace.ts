/** In layout units. */
interface Area {
  width: number;
  height: number;
  /** What the phone covers: its status bar and its home bar. */
  top: number;
  bottom: number;
}

/** Where the floating card stands at first, and how far it can be moved: it never leaves the screen. */
export function widgetPlace(area: Area, card: { width: number; height: number }, margin: number, tabBar: number) {
  const maxX = area.width - card.width;
  const maxY = area.height - area.bottom - card.height;
  const minY = Math.min(area.top, maxY);
  return { x: maxX - margin, y: Math.max(minY, maxY - tabBar - margin), minX: 0, maxX, minY, maxY };
}
