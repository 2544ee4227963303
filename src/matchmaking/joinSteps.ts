/** How far the player has got in joining a search. */
export type JoinStage =
  /** The search is running or has ended. Its statuses report the progress. */
  | 'following'
  /** The connection is being checked. Nothing is charged before it is known to be good enough. */
  | 'checking'
  | 'weak'
  /** The connection is checked repeatedly while a countdown runs. */
  | 'retrying'
  | 'gaveUp'
  /** The server is being asked to search. */
  | 'joining';

export interface JoinSteps {
  stage: JoinStage;
  /** How often the player has pressed "Retry". */
  retries: number;
}

/** "found" means that the server is known to be searching. */
export type JoinEvent = 'search' | 'connectionGood' | 'connectionWeak' | 'retry' | 'countdownEnd' | 'found';

/** Returns the next step. An event that doesn't apply to the current stage changes nothing. */
export function nextJoinStep(steps: JoinSteps, event: JoinEvent, retriesAllowed: number): JoinSteps {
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
      return stage === 'retrying' ? { stage: retries > retriesAllowed ? 'gaveUp' : 'weak', retries } : steps;
    case 'found':
      return { stage: 'following', retries };
  }
}
