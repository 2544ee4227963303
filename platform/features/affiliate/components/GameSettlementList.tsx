import { navigate } from '@/platform/core/navigation';
import { normalize } from '@/platform/core/theme/normalize';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { MatchListLoader } from '@/platform/ui/MatchListLoader';
import { FANTASY_GAME_TYPE } from '../influencerActions';
import type { CallState } from '../influencerStore';
import type { Earning } from '../records';
import type { GameCardData } from '../routes';
import { EmptySettlementList } from './EmptySettlementList';
import { GameSettlementCard } from './GameSettlementCard';

interface Props {
  /** The state of the call that loads the rows. */
  state: CallState;
  onRetry: () => void;
  data?: Earning[];
  /** The selected period: an id from `SETTLEMENT_FILTERS`. */
  currentFilter: number;
  /** Whether a tap on a row opens the settlements of its game. */
  touchEnabled?: boolean;
}

const navigateToDetails = (card: GameCardData) =>
  navigate(card.id === FANTASY_GAME_TYPE ? 'MatchSettlements' : 'SettlementDetails', card);

/** Lists an affiliate's earnings by game, or by the variants of one game. */
export function GameSettlementList({ state, onRetry, data = [], currentFilter, touchEnabled }: Props) {
  if (state === 'loading') return <MatchListLoader items={4} customHeight={normalize(70)} />;
  if (state === 'failed') return <ApiFailed onRetry={onRetry} />;
  if (!data.length) return <EmptySettlementList currentFilter={currentFilter} />;
  return data.map((row) => {
    const { gameType, gameName, variantName, extraText, gameIcon: image, netEarning: earning } = row;
    const name = gameName || variantName;
    const card = { id: gameType, name, image, followers: row.followersPlayedPaidGame, earning };
    return (
      <GameSettlementCard
        key={`${gameType} ${row.variant}`}
        {...card}
        category={extraText}
        onPress={touchEnabled ? () => navigateToDetails(card) : undefined}
      />
    );
  });
}
