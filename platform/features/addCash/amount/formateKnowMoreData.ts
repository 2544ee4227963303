import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { getInstantCashText } from '@/platform/core/utils/texts';
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { KnowMoreReply } from '../calls';

export interface KnowMoreTable {
  title: string;
  subTitle: string;
  tableHeader: { text: string; showVodIcon: boolean }[];
  tableData: { data: string; subData?: string }[][];
  tncData: string[];
  bannerImage?: string;
  /** The offer gives extra discount credits. Their column then replaces the one with the usual credits. */
  isExtraOffer: boolean;
  /** The offer gives discount credits. The terms are shown only for other offers. */
  givesDiscountCredits: boolean;
}

type Cell = NonNullable<NonNullable<KnowMoreReply['content']>[string]>[number];

/** "vod" contains discount credits, "vod2" extra ones. */
const isCreditColumn = (column: string) => column === 'vod' || column === 'vod2';

const DEFAULT_ROWS = 10;
const MODEL = { header: [''], numOfRows: 0, tnc: [''], img: '' };

/** Converts the details of an offer to the table that `KnowMoreComponent` shows. */
export function formateKnowMoreData({ content, ...rest }: KnowMoreReply): KnowMoreTable {
  const { header = [], numOfRows, tnc = [], img } = validFields(MODEL, rest) ?? {};
  const givesDiscountCredits = header.some(isCreditColumn);
  // The configured texts describe discount credits.
  const { tableHeaders, title, subTitle } = (givesDiscountCredits && getConfig('add_cash_offer_details_config')) || {};
  const labels: Partial<Record<string, string>> = {
    add_cash: tableHeaders?.add_cash ?? languagesJson.getValue('addCash', 'addCash'),
    vod: tableHeaders?.vod ?? languagesJson.getValue('addCash', 'dc'),
    bonus: languagesJson.getValue('addCash', 'bonus'),
    insta_cash: getInstantCashText(),
    ticket: languagesJson.getValue('addCash', 'ticket'),
    vod2: tableHeaders?.vod2 ?? languagesJson.getValue('addCash', 'extraDc'),
  };
  const isExtraOffer = header.includes('vod2');
  const columns = header.filter((key) => labels[key] && !(isExtraOffer && key === 'vod'));
  return {
    title: (isExtraOffer && title?.extraOffer) || title?.default || languagesJson.getValue('addCash', 'offerDetails'),
    subTitle: (isExtraOffer && subTitle?.extraOffer) || subTitle?.default || '',
    tableHeader: columns.map((key) => ({ text: labels[key] ?? '', showVodIcon: isCreditColumn(key) })),
    tableData: Array.from({ length: numOfRows ?? DEFAULT_ROWS }, (_row, rowIndex) =>
      columns.map((key) => cellOf(content?.[key]?.[rowIndex], isCreditColumn(key) ? '' : '₹')),
    ),
    tncData: tnc.filter(Boolean),
    bannerImage: img,
    isExtraOffer,
    givesDiscountCredits,
  };
}

function cellOf(cell: Cell | undefined, currencySign: string) {
  if (Array.isArray(cell?.range)) {
    const [low, high] = cell.range;
    return { data: `₹${low || ''} - ₹${high || ''}` };
  }
  if (cell?.percent) {
    return { data: `${cell.percent}%`, ...(cell.upto && { subData: `(Up to ${currencySign}${cell.upto})` }) };
  }
  return { data: cell?.text || '-' };
}
