import { useEffect } from 'react';
import { connectGameTable } from './connectGameTable';

/**
 * Connects to the match as soon as its address is known. Renders nothing. The connection outlives this screen: the end
 * of the match, the next match or a logout closes it.
 */
export function GameTableWsHandler({ battleURL }: { battleURL: string }) {
  useEffect(() => {
    if (battleURL) connectGameTable(battleURL);
  }, [battleURL]);
  return null;
}
