/** How far the player has come into the server's search. */
export type JoinStage =
  /** The search runs, or has ended: its statuses say how it goes. */
  | 'following'
  /** Is the line good enough? Before that is known nothing is paid. */
  | 'checking'
  | 'weak'
  /** The line is checked again and again while a countdown runs. */
  | 'retrying'
  | 'gaveUp'
  /** The server is asked to search. */
  | 'joining';

export interface JoinSteps {
  stage: JoinStage;
  /** How often the player has pressed "Retry". */
  retries: number;
}

/** With "found" it is known that the server searches. */
export type JoinEvent = 'search' | 'lineGood' | 'lineWeak' | 'retry' | 'countdownEnd' | 'found';

/** What comes next; whatever does not belong to the present stage changes nothing. */
export function nextJoinStep(steps: JoinSteps, event: JoinEvent, retriesAllowed: number): JoinSteps {
  const { stage, retries } = steps;
  const isChecked = stage === 'checking' || stage === 'retrying';
  switch (event) {
    case 'search':
      return { stage: 'checking', retries: 0 };
    case 'lineGood':
      return isChecked ? { stage: 'joining', retries } : steps;
    case 'lineWeak':
      return stage === 'checking' ? { stage: 'weak', retries } : steps;
    case 'retry':
      return stage === 'weak' ? { stage: 'retrying', retries: retries + 1 } : steps;
    case 'countdownEnd':
      return stage === 'retrying' ? { stage: retries > retriesAllowed ? 'gaveUp' : 'weak', retries } : steps;
    case 'found':
      return { stage: 'following', retries };
  }
}
