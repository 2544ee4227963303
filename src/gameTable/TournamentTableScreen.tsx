import type { ScreenProps } from '@/platform';
import { MatchView } from './MatchView';

/** One round of a tournament. The next round opens automatically. */
export default function TournamentTableScreen({ route }: ScreenProps<'TournamentTable'>) {
  const { tournamentBattleUrl } = route.params;
  return <MatchView key={tournamentBattleUrl} battleURL={tournamentBattleUrl} />;
}
