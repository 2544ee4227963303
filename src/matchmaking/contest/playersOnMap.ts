import { statesArray, statesCoordinates } from './statesCoordinates';

// It is unknown where a contest's players come from. So the map shows the player in their home state, and the others in
// random states. All lengths are in design units.

export const MAP_WIDTH = 300;
export const MAP_HEIGHT = (MAP_WIDTH * 183) / 161;

const FALLBACK = 'delhi';
const MAX_SCALE = 3;
const MIN_SCALE = 1.2;

/** The visible part of the map. The shift applies inside the picture, which is scaled about its centre. */
export interface MapView {
  x: number;
  y: number;
  scale: number;
}

interface StateMap {
  /** The number of players in each state, in order of arrival. A state that all have left stays listed with 0. */
  markers: Readonly<Record<string, number>>;
  view: MapView;
}

/** The part of the screen that shows the map. Its height is 0 until it has been measured. */
export interface MapFrame {
  width: number;
  height: number;
}

/** Returns the first state whose name contains the given text. */
export function getState(name = '', storedName = ''): string {
  const location = name || storedName;
  const searchText = location.toLowerCase().trim();
  return (location && statesArray.find((state) => state.includes(searchText))) || FALLBACK;
}

/** Returns the states that players may come from. In restricted states, nobody can play for money. */
export const candidateStates = (restrictedStates: string) =>
  statesArray.filter((state) => !restrictedStates.toLowerCase().includes(state));

const getRandomState = (states: readonly string[]) => states[Math.floor(Math.random() * states.length)];

export const playersOn = ({ markers }: StateMap) => Object.values(markers).reduce((sum, count) => sum + count, 0);

/** Returns the map with only the player, zoomed in. */
export const mapAtHome = (home: string): StateMap => ({
  markers: { [home]: 1 },
  view: { ...viewOf([home], { width: 0, height: 0 }), scale: MAX_SCALE },
});

/** Returns the map for this number of players. All players who have joined or left since are shown in a single move. */
export function mapWith(players: number, map: StateMap, home: string, candidates: string[], frame: MapFrame): StateMap {
  const markers = { ...map.markers };
  const change = (state: string, by: number) => {
    markers[state] = (markers[state] ?? 0) + by;
  };
  const shown = playersOn(map);
  for (let count = shown; count < players; count += 1) change(getRandomState(candidates) ?? home, 1);
  for (let count = shown; count > players; count -= 1) {
    // The player stays.
    const left = Object.keys(markers).filter((state) => (markers[state] ?? 0) > (state === home ? 1 : 0));
    change(getRandomState(left) ?? home, -1);
  }
  const marked = Object.keys(markers).filter((state) => markers[state]);
  return { markers, view: viewOf(marked, frame) };
}

/** Returns a view that shows all these states. */
function viewOf(states: string[], { width, height }: MapFrame): MapView {
  const points = states.flatMap((state) => statesCoordinates[state] ?? []);
  const [left, right] = minAndMax(points.map((point) => point.left));
  const [top, bottom] = minAndMax(points.map((point) => point.top));
  const fitting = height ? Math.min(width / (right - left), height / (bottom - top)) - 0.7 : MIN_SCALE;
  return {
    x: (MAP_WIDTH - left - right) / 2,
    // Centred in the upper part of the frame, since the footer covers the lower one.
    y: (MAP_WIDTH - top - bottom) / 2,
    scale: Math.max(MIN_SCALE, Math.min(MAX_SCALE, fitting)),
  };
}

const minAndMax = (values: number[]) => [Math.min(...values), Math.max(...values)] as const;
