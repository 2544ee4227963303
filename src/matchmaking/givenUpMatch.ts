import { followWhatRuns } from './leaveBehind';

/** So long a slow line may still bring what the server said before it heard that the player has given the match up. */
const UNDER_WAY_MS = 5_000;

let givenUp = { battleURL: '', at: 0 };
let secondLook: ReturnType<typeof setTimeout> | undefined;

export function noteGivenUp(battleURL = '') {
  givenUp = { battleURL, at: Date.now() };
}

/** Whether this is such old news. A match that goes on all the same has been paid for: the server is asked again. */
export function isOldNews(battleURL: string): boolean {
  const isOld = battleURL !== '' && battleURL === givenUp.battleURL && Date.now() - givenUp.at < UNDER_WAY_MS;
  if (isOld) {
    clearTimeout(secondLook);
    secondLook = setTimeout(followWhatRuns, UNDER_WAY_MS);
  }
  return isOld;
}
