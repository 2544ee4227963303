/** The palette of the KYC screens. Not all numbers in names are opacities: `white4` is half transparent. */
export const COLORS = {
  BG: '#170C29',
  modalBackdrop: 'rgba(0, 0, 0, 0.85)',
  buttercup: '#EFAB1C',
  buttercup10: 'rgba(239, 171, 28, 0.1)',
  bittersweet: '#FF6F5B',
  bittersweet10: 'rgba(255, 111, 91, 0.1)',
  christi: '#42C206',
  christi10: 'rgba(131, 255, 154, 0.1)',
  white: '#FFFFFF',
  white4: 'rgba(255, 255, 255, 0.5)',
  white10: '#fff2',
  white30: 'rgba(255, 255, 255, 0.3)',
  white50: 'rgba(255, 255, 255, 0.5)',
  red2: '#FF6F5B',
  red3: '#EE4D37',
  red4: 'rgba(238, 77, 55, 0.5)',
  orange5: '#F08D32',
  tagBlue: '#3780EE',
  border: '#48306C',
  gradientTop: '#372454',
  gradientBorder: '#CF9AD7',
  lightPurple: '#cf91d7',
  pink: '#E15271',
  sandal: '#FFE2B8',
  semiBlack: '#2B1B3D',
  boxGradient: ['#372454', '#24143C'],
  success: '#7EF295',
} as const;

/** The circle beside a submitted KYC step: in review, rejected or verified. `animation` names an animation file. */
export const STATUS_TYPES = {
  PENDING: { background: '#EDAA1F', animation: 'check_pending' },
  ERROR: { background: '#A45156', animation: 'check_failed' },
  SUCCESS: { background: '#3E9D36', animation: 'check_passed' },
} as const;
