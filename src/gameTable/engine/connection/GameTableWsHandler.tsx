import { useEffect } from 'react';
import { connectGameTable } from './connectGameTable';

/**
 * Connects to the match as soon as its address is known. Renders nothing. Unmounting it doesn't close the connection:
 * leaving the match, the next match or a logout does.
 */
export function GameTableWsHandler({ battleURL }: { battleURL: string }) {
  useEffect(() => {
    if (battleURL) connectGameTable(battleURL);
  }, [battleURL]);
  return null;
}
