import { statesArray, statesCoordinates } from './statesCoordinates';

// Where a contest's players come from is not known: the map shows the user at home, and the others in states that
// chance names. All lengths are in design units.

export const MAP_WIDTH = 300;
export const MAP_HEIGHT = (MAP_WIDTH * 183) / 161;

const FALLBACK = 'delhi';
const CLOSEST = 3;
const WIDEST = 1.2;

/** What of the map is seen: moved within the picture, which is scaled about its centre. */
export interface MapView {
  x: number;
  y: number;
  scale: number;
}

interface StateMap {
  /** How many players each state has, in the order in which they came. A state that all have left stays with 0. */
  markers: Readonly<Record<string, number>>;
  view: MapView;
}

/** The part of the screen in which the map is seen; the height is 0 until it has been measured. */
export interface MapFrame {
  width: number;
  height: number;
}

/** The first state whose name has the given text in it. */
export function getState(name = '', storedName = ''): string {
  const given = name || storedName;
  const wanted = given.toLowerCase().trim();
  return (given && statesArray.find((state) => state.includes(wanted))) || FALLBACK;
}

/** Where players may come from: no money is played for in the restricted states. */
export const candidateStates = (restrictedStates: string) =>
  statesArray.filter((state) => !restrictedStates.toLowerCase().includes(state));

const getRandomState = (states: readonly string[]) => states[Math.floor(Math.random() * states.length)];

export const playersOn = ({ markers }: StateMap) => Object.values(markers).reduce((sum, count) => sum + count, 0);

/** The user alone, seen from close by. */
export const mapAtHome = (home: string): StateMap => ({
  markers: { [home]: 1 },
  view: { ...viewOf([home], { width: 0, height: 0 }), scale: CLOSEST },
});

/** The map once so many players are there: all who have come or gone since are shown in one move. */
export function mapWith(players: number, map: StateMap, home: string, candidates: string[], frame: MapFrame): StateMap {
  const markers = { ...map.markers };
  const change = (state: string, by: number) => {
    markers[state] = (markers[state] ?? 0) + by;
  };
  const shown = playersOn(map);
  for (let count = shown; count < players; count += 1) change(getRandomState(candidates) ?? home, 1);
  for (let count = shown; count > players; count -= 1) {
    // The user stays.
    const left = Object.keys(markers).filter((state) => (markers[state] ?? 0) > (state === home ? 1 : 0));
    change(getRandomState(left) ?? home, -1);
  }
  const marked = Object.keys(markers).filter((state) => markers[state]);
  return { markers, view: viewOf(marked, frame) };
}

/** Brings all these states into view. */
function viewOf(states: string[], { width, height }: MapFrame): MapView {
  const points = states.flatMap((state) => statesCoordinates[state] ?? []);
  const [left, right] = ends(points.map((point) => point.left));
  const [top, bottom] = ends(points.map((point) => point.top));
  const fitting = height ? Math.min(width / (right - left), height / (bottom - top)) - 0.7 : WIDEST;
  return {
    x: (MAP_WIDTH - left - right) / 2,
    // The upper part of the frame: the footer covers the lower one.
    y: (MAP_WIDTH - top - bottom) / 2,
    scale: Math.max(WIDEST, Math.min(CLOSEST, fitting)),
  };
}

const ends = (values: number[]) => [Math.min(...values), Math.max(...values)] as const;
