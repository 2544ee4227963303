import { statesArray, statesCoordinates } from './statesCoordinates';

// The markers on the map that is shown while a contest waits for players. The server doesn't say where they are, so the
// map shows the player in their home state, and the others in random states. Lengths are in the design's units.

export const MAP_WIDTH = 300;
/** In the picture's proportions. */
export const MAP_HEIGHT = (MAP_WIDTH * 183) / 161;

const FALLBACK_STATE = 'delhi';
const MAX_SCALE = 3;
const MIN_SCALE = 1.2;
/** Zooms out a little further than necessary, so that the outer markers aren't at the edge. */
const SCALE_MARGIN = 0.7;

/** Which part of the map is visible: the picture is shifted by `x` and `y`, and then scaled about its centre. */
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

/** Returns the first state whose name contains `name` or, if that is empty, `storedName`. */
export function getState(name = '', storedName = ''): string {
  const location = name || storedName;
  const searchText = location.toLowerCase().trim();
  return (location && statesArray.find((state) => state.includes(searchText))) || FALLBACK_STATE;
}

/** Returns the states in which opponents may appear. In restricted states, nobody can play for money. */
export const candidateStates = (restrictedStates: string) =>
  statesArray.filter((state) => !restrictedStates.toLowerCase().includes(state));

const getRandomState = (states: readonly string[]) => states[Math.floor(Math.random() * states.length)];

export const playersOn = ({ markers }: StateMap) => Object.values(markers).reduce((sum, count) => sum + count, 0);

/** Returns the first map: only the player, zoomed in. */
export const mapAtHome = (home: string): StateMap => ({
  markers: { [home]: 1 },
  view: { ...viewOf([home], { width: 0, height: 0 }), scale: MAX_SCALE },
});

/** Returns the map after players have joined or left, so that it shows this number of them. */
export function mapWith(players: number, map: StateMap, home: string, candidates: string[], frame: MapFrame): StateMap {
  const markers = { ...map.markers };
  const addPlayers = (state: string, count: number) => {
    markers[state] = (markers[state] ?? 0) + count;
  };
  const previousPlayers = playersOn(map);
  for (let count = previousPlayers; count < players; count += 1) addPlayers(getRandomState(candidates) ?? home, 1);
  for (let count = previousPlayers; count > players; count -= 1) {
    // Only opponents are removed: one marker at home is the player's own.
    const withOpponents = Object.keys(markers).filter((state) => (markers[state] ?? 0) > (state === home ? 1 : 0));
    addPlayers(getRandomState(withOpponents) ?? home, -1);
  }
  const statesWithPlayers = Object.keys(markers).filter((state) => markers[state]);
  return { markers, view: viewOf(statesWithPlayers, frame) };
}

/** Returns a view that shows all these states. */
function viewOf(states: string[], { width, height }: MapFrame): MapView {
  const points = states.flatMap((state) => statesCoordinates[state] ?? []);
  const [left, right] = minAndMax(points.map((point) => point.left));
  const [top, bottom] = minAndMax(points.map((point) => point.top));
  const fittingScale = height ? Math.min(width / (right - left), height / (bottom - top)) - SCALE_MARGIN : MIN_SCALE;
  return {
    x: (MAP_WIDTH - left - right) / 2,
    // Not MAP_HEIGHT: the states appear above the middle of the frame, since the footer covers its lower part.
    y: (MAP_WIDTH - top - bottom) / 2,
    scale: Math.max(MIN_SCALE, Math.min(MAX_SCALE, fittingScale)),
  };
}

const minAndMax = (values: number[]) => [Math.min(...values), Math.max(...values)] as const;
