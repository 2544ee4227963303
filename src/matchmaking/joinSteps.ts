// The steps until the server searches for opponents. If the connection is weak, the player can retry: that leads to
// "joining" once it has improved, or back to "weak" when a countdown ends.

export type JoinStage =
  /** The connection is being checked. Nothing is charged before it is known to be good enough. */
  | 'checking'
  | 'weak'
  /** The connection is checked repeatedly while a countdown runs. */
  | 'retrying'
  /** Too many retries have failed: the player can only return to the lobby. */
  | 'gaveUp'
  /** The server is being asked to search. */
  | 'joining'
  /** The search is running or has ended. The app follows the statuses that the server sends. */
  | 'following';

export interface JoinSteps {
  stage: JoinStage;
  /** How often the player has pressed "Retry". */
  retries: number;
}

export type JoinEvent =
  /** The player wants to search again, after a search without success. */
  | 'search'
  | 'connectionGood'
  | 'connectionWeak'
  | 'retry'
  | 'countdownEnd'
  /** The server has confirmed that it is searching. */
  | 'searchConfirmed';

/** Returns the next step. An event that doesn't apply to the current stage changes nothing. */
export function nextJoinStep(steps: JoinSteps, event: JoinEvent, failedRetriesAllowed: number): JoinSteps {
  const { stage, retries } = steps;
  const isChecked = stage === 'checking' || stage === 'retrying';
  switch (event) {
    case 'search':
      return { stage: 'checking', retries: 0 };
    case 'connectionGood':
      return isChecked ? { stage: 'joining', retries } : steps;
    case 'connectionWeak':
      return stage === 'checking' ? { stage: 'weak', retries } : steps;
    case 'retry':
      return stage === 'weak' ? { stage: 'retrying', retries: retries + 1 } : steps;
    case 'countdownEnd':
      return stage === 'retrying' ? { stage: retries > failedRetriesAllowed ? 'gaveUp' : 'weak', retries } : steps;
    case 'searchConfirmed':
      return { stage: 'following', retries };
  }
}
