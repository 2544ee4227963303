import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { BADGES, CARD_GAP, EmptyCell, OfferCard } from '../amount/OfferCard';
import { POINTER_GAP } from '../amount/PackPanel';
import { PacksHeader } from '../amount/PacksHeader';
import type { ClassicStepProps } from './classicStep';
import { OfferInfoCard } from './OfferInfoCard';
import { highlightedIndex, packCards, worthOf } from './packCards';

const CARD_COUNT = 4;
/** Badges belong to a position in the row, whatever the amounts are. */
const BADGE_BY_POSITION: Partial<Record<number, string>> = { 1: BADGES.forYou, 3: BADGES.bestValue };

interface Props {
  step: ClassicStepProps;
  /** The player gets benefits only after KYC, so the cards are disabled. */
  needsKyc: boolean;
}

/**
 * A row of cards with suggested amounts and what each is worth with the offer, above the details of the selected one.
 */
export function ClassicOfferPacks({ step, needsKyc }: Props) {
  const { amount, allAmounts, packOfferCashConfig, maxAmount, isLoading, onSelectCard } = step;
  const cards = isLoading ? undefined : packCards(allAmounts, packOfferCashConfig);
  const selectedIndex = highlightedIndex(cards, amount, maxAmount);
  if (cards?.length === 0) return null;
  return (
    <View>
      <PacksHeader isDimmed={needsKyc} />
      <View role="radiogroup" aria-label={languagesJson.getValue('addCash', 'orSelectPack')} style={styles.cards}>
        {Array.from({ length: Math.max(CARD_COUNT, cards?.length ?? 0) }, (_card, position) => {
          const card = cards?.[position];
          const key = `${position}`;
          if (cards && !card) return <EmptyCell key={key} />;
          return (
            <OfferCard
              key={key}
              pack={card && { amount: card.amount, worth: `₹${worthOf(card)}`, badge: BADGE_BY_POSITION[position] }}
              isSelected={selectedIndex === position}
              // A card can also be highlighted without being chosen, for example while the amount field is empty.
              isTicked={selectedIndex === position && card?.amount === Number(amount)}
              disabled={needsKyc}
              onPress={() => card && onSelectCard(String(card.amount), position)}
            />
          );
        })}
      </View>
      {cards && (
        <OfferInfoCard cards={cards} selectedIndex={selectedIndex} cardCount={CARD_COUNT} needsKyc={needsKyc} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // At least as high as the selected card, so that selecting one does not shift the layout below.
  cards: {
    alignItems: 'flex-end',
    flexDirection: 'row',
    gap: CARD_GAP,
    marginBottom: POINTER_GAP,
    minHeight: normalize(112),
    zIndex: 1,
  },
});
