import { useEffect } from 'react';
import { connectGameTable } from './connectGameTable';

/**
 * Connects to the match as soon as its address is known. Draws nothing. Leaving the screen leaves
 * the connection open: the end of the match, the next match or the logout closes it.
 */
export function GameTableWsHandler({ battleURL }: { battleURL: string }) {
  useEffect(() => {
    if (battleURL) connectGameTable(battleURL);
  }, [battleURL]);
  return null;
}
