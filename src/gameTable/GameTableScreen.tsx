import { useState } from 'react';
import { useShallowSelector } from '@/src/core/store';
import { MatchView } from './MatchView';

/** The screen of a battle. Switches to another match if the lobby finds one meanwhile: its entry fee has been paid. */
export default function GameTableScreen() {
  const foundURL = useShallowSelector(({ gameSearch }) => gameSearch.gameState.battleURL);
  const [battleURL, setBattleURL] = useState(foundURL ?? '');
  // After leaving, `foundURL` is empty, but the screen stays mounted briefly: keep the address until then.
  if (foundURL && foundURL !== battleURL) setBattleURL(foundURL);
  return <MatchView key={battleURL} battleURL={battleURL} />;
}
