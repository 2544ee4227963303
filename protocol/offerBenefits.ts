/** What an offer adds to the amounts of a range. In rupees. */
export interface BenefitRange {
  /** Both ends are included. */
  range: [min: number, max: number];
  /** A percentage of the amount, and its maximum in rupees. */
  bonuspercentage: number;
  maxbonus: number;
  ICPercentage: number;
  maxIC: number;
}

const share = (amount: number, percent: number, max: number) => Math.min(Math.floor((amount * percent) / 100), max);

/** What an offer adds to an amount: the app shows it, and the server credits it. The first matching range applies. */
export function benefitsOf<Range extends BenefitRange>(amount: number, ranges: Range[]) {
  const found = ranges.find(({ range: [min, max] }) => amount >= min && amount <= max);
  return {
    found,
    instaCash: found ? share(amount, found.ICPercentage, found.maxIC) : 0,
    bonus: found ? share(amount, found.bonuspercentage, found.maxbonus) : 0,
  };
}
