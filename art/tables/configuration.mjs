// Pictures to which the server's settings refer, and the banners and adverts of the lobby. `npm run art --
// configuration` writes them. A row is `name: [drawing, width in pixels, file type]`. The width is three times the
// largest one on screen.
import { lettering } from '../lettering.mjs';
import { discountCoin } from '../lobbyParts.mjs';
import { emoji, iconTile, letterTile, offer, scene } from '../pictures.mjs';
import { vellionLogo } from './platform.mjs';

/** The letters on the banks' tiles, by code: we may not draw their logos. A file's name is "NB_" and the code. */
const BANKS = {
  AXIS: 'AX',
  BOB: 'BB',
  BOI: 'BI',
  BOM: 'BM',
  COSMOS: 'CO',
  CANR: 'CA',
  CSB: 'CS',
  CBI: 'CB',
  CUB: 'CU',
  DBS: 'DB',
  DEUT: 'DE',
  DLS: 'DL',
  FED: 'FE',
  ICICI: 'IC',
  INDB: 'IB',
  IOB: 'IO',
  INDUS: 'IN',
  IDBI: 'ID',
  JNK: 'JK',
  JSB: 'JS',
  KARN: 'KA',
  KVB: 'KV',
  KOTAK: 'KO',
  PAYTM: 'PA',
  PNB: 'PN',
  RATN: 'RA',
  SBI: 'SB',
  UCOB: 'UC',
  UBI: 'UB',
  YESB: 'YE',
};

const superBoost = {
  viewBox: [0, 0, 280, 64],
  body: lettering('Super Boost', { x: 140, y: 44, size: 36, fill: '#F8D149' }),
};

export const settingsPictures = {
  ...Object.fromEntries(
    Object.entries(BANKS).map(([code, letters], index) => [`NB_${code}`, [letterTile(letters, index), 108, 'webp']]),
  ),
  discountCredit: [discountCoin(), 120, 'webp'],
  gameBalance: [iconTile('game-controller-fill', '#4F46E5'), 96, 'webp'],
  withdrawBalance: [iconTile('bank-fill', '#0F9D76'), 96, 'webp'],
  superBoost: [superBoost, 420, 'webp'],
  // Without the blank right end of the logo, because this one is centred.
  affiliateHeader: [{ ...vellionLogo, viewBox: [0, 0, 102, 23] }, 306, 'webp'],
  tdsPause: [emoji('hourglass-not-done'), 240, 'webp'],
  tdsPolicy: [scene('receipt', 'blue', 'rupee-coin', 'check-mark-button'), 480, 'webp'],
  tdsVideo: [scene('clapper-board', 'violet', 'rupee-note', 'receipt'), 720, 'webp'],
  shareImage: [scene('game-die', 'violet', 'rupee-coin', 'party-popper'), 1080, 'webp'],
};

export const adverts = {
  trophy: [scene('trophy', 'amber', 'rupee-coins', 'party-popper'), 720, 'webp'],
  giftBox: [scene('wrapped-gift', 'rose', 'rupee-coin', 'sparkles'), 720, 'webp'],
};

/** The banners' [lines of text, hue, emoji]. */
const BANNERS = {
  'mission-month': [['Month of', 'missions'], 'rose', 'bullseye'],
  'learn-zave': [['New here? See', 'how it is played'], 'blue', 'game-die'],
  'invite-friends': [['Invite friends,', 'earn together'], 'violet', 'wrapped-gift'],
  'bonus-code': [['Have a', 'bonus code?'], 'amber', 'admission-tickets'],
  'responsible-gaming': [['Play within', 'your limits'], 'blue', 'hourglass-not-done'],
};
/** The height of the banners at the top of the lobby. */
const LOW = 86;

/** Each banner also has a lower version, for the top of the lobby. The one for deposits is only shown there. */
export const banners = {
  'add-cash': [offer(['Add cash,', 'play on'], 'green', 'rupee-bag', LOW), 984, 'webp'],
  ...Object.fromEntries(
    Object.entries(BANNERS).flatMap(([name, content]) => [
      [name, [offer(...content), 984, 'webp']],
      [`${name}-low`, [offer(...content, LOW), 984, 'webp']],
    ]),
  ),
};
