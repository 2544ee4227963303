import { navigate } from '@/platform/core/navigation';
import { normalize } from '@/platform/core/theme/normalize';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { MatchListLoader } from '@/platform/ui/MatchListLoader';
import { FANTASY_GAME_TYPE } from '../influencerActions';
import type { CallState } from '../influencerStore';
import type { Earning } from '../records';
import type { GameCardFacts } from '../routes';
import { EmptySettlementList } from './EmptySettlementList';
import { GameSettlementCard } from './GameSettlementCard';

interface Props {
  /** Of the call that brings these rows. */
  state: CallState;
  onRetry: () => void;
  data?: Earning[];
  currentFilter: number;
  /** Each row leads to the settlements of its game. */
  touchEnabled?: boolean;
}

const navigateToDetails = (facts: GameCardFacts) =>
  navigate(facts.id === FANTASY_GAME_TYPE ? 'MatchSettlements' : 'SettlementDetails', facts);

/** Earnings by game, or by the variants of one. */
export function GameSettlementList({ state, onRetry, data = [], currentFilter, touchEnabled }: Props) {
  if (state === 'loading') return <MatchListLoader items={4} customHeight={normalize(70)} />;
  if (state === 'failed') return <ApiFailed onRetry={onRetry} />;
  if (!data.length) return <EmptySettlementList currentFilter={currentFilter} />;
  return data.map((row) => {
    const { gameType, gameName, variantName, extraText, gameIcon: image, netEarning: earning } = row;
    const name = gameName || variantName;
    const facts = { id: gameType, name, image, followers: row.followersPlayedPaidGame, earning };
    return (
      <GameSettlementCard
        key={`${gameType} ${row.variant}`}
        {...facts}
        category={extraText}
        onPress={touchEnabled ? () => navigateToDetails(facts) : undefined}
      />
    );
  });
}
