export const cashText = {
  entryFee: 'Buy-In',
  buyIn: 'Buy-In',
  instant: 'Instant Cash',
  extra: 'Extra Cash',
  instantCash: 'instant cash',
  extraCash: 'extra cash',
};
