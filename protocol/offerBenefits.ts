/** What an offer adds to a deposit whose amount is within `range`: a bonus, instant cash, or both. In rupees. */
export interface BenefitRange {
  /** Both ends are included. */
  range: [min: number, max: number];
  /** The bonus as a percentage of the deposit, and its maximum in rupees. */
  bonuspercentage: number;
  maxbonus: number;
  /** The same for instant cash. */
  ICPercentage: number;
  maxIC: number;
}

const benefitOf = (amount: number, percentage: number, max: number) =>
  Math.min(Math.floor((amount * percentage) / 100), max);

/** What an offer adds to a deposit: the app shows it, and the server credits it. The first matching range applies. */
export function benefitsOf<Range extends BenefitRange>(amount: number, ranges: Range[]) {
  const matchingRange = ranges.find(({ range: [min, max] }) => amount >= min && amount <= max);
  return {
    matchingRange,
    instaCash: matchingRange ? benefitOf(amount, matchingRange.ICPercentage, matchingRange.maxIC) : 0,
    bonus: matchingRange ? benefitOf(amount, matchingRange.bonuspercentage, matchingRange.maxbonus) : 0,
  };
}
