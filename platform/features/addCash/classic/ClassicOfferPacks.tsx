import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { BADGES, CARD_GAP, EmptyCell, OfferCard } from '../amount/OfferCard';
import { PacksHeader } from '../amount/PacksHeader';
import type { ClassicStepProps } from './classicStep';
import { OfferInfoCard } from './OfferInfoCard';
import { packCards, selectedCard, worthOf } from './packCards';

const PLACES = 4;
/** Badges belong to a position in the row, whatever the amounts are. */
const BADGE_AT: Partial<Record<number, string>> = { 1: BADGES.forYou, 3: BADGES.bestValue };

/** Suggested amounts with what the offer gives for each, and the details of the selected one. */
export function ClassicOfferPacks({ step, isBlocked }: { step: ClassicStepProps; isBlocked: boolean }) {
  const { amount, allAmounts, packOfferCashConfig, maxAmount, isLoading, onSelectCard } = step;
  const cards = isLoading ? undefined : packCards(allAmounts, packOfferCashConfig);
  const selected = selectedCard(cards ?? [], amount, maxAmount);
  if (cards?.length === 0) return null;
  return (
    <View>
      <PacksHeader isDimmed={isBlocked} />
      <View role="radiogroup" aria-label={languagesJson.getValue('addCash', 'orSelectPack')} style={styles.cards}>
        {Array.from({ length: Math.max(PLACES, cards?.length ?? 0) }, (_place, at) => {
          const card = cards?.[at];
          const key = `${at}`;
          if (cards && !card) return <EmptyCell key={key} />;
          return (
            <OfferCard
              key={key}
              pack={card && { amount: card.amount, worth: `₹${worthOf(card)}`, badge: BADGE_AT[at] }}
              isSelected={selected === at}
              isTicked={selected === at && card?.amount === Number(amount)}
              hasPointer={false}
              disabled={isBlocked}
              onPress={() => card && onSelectCard(String(card.amount), at)}
            />
          );
        })}
      </View>
      {cards && <OfferInfoCard cards={cards} selected={selected} places={PLACES} isBlocked={isBlocked} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as the selected card, so that selecting one does not shift the layout below.
  cards: { alignItems: 'flex-end', flexDirection: 'row', gap: CARD_GAP, minHeight: normalize(112), zIndex: 1 },
});
