/** What an offer gives for the amounts of a range. In rupees. */
export interface BenefitRange {
  /** Both count. */
  range: [least: number, most: number];
  /** Percent of the amount, and the most that it can come to. */
  bonuspercentage: number;
  maxbonus: number;
  ICPercentage: number;
  maxIC: number;
}

const share = (amount: number, percent: number, most: number) => Math.min(Math.floor((amount * percent) / 100), most);

/** What comes on top of an amount: the app shows it, and the server pays it. The first range that has it counts. */
export function benefitsOf<Range extends BenefitRange>(amount: number, ranges: Range[]) {
  const found = ranges.find(({ range: [least, most] }) => amount >= least && amount <= most);
  return {
    found,
    instaCash: found ? share(amount, found.ICPercentage, found.maxIC) : 0,
    bonus: found ? share(amount, found.bonuspercentage, found.maxbonus) : 0,
  };
}
