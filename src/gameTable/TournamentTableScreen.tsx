import type { ScreenProps } from '@/platform';
import { MatchView } from './MatchView';

/** The screen of a match in a tournament. For the next round, the app opens it again with another address. */
export default function TournamentTableScreen({ route }: ScreenProps<'TournamentTable'>) {
  const { tournamentBattleUrl } = route.params;
  return <MatchView key={tournamentBattleUrl} battleURL={tournamentBattleUrl} />;
}
