import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { fitted } from '@/platform/core/utils/fitted';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { KnowMoreReply } from '../calls';

export interface KnowMoreTable {
  title: string;
  subTitle: string;
  tableHeader: { text: string; showVodIcon: boolean }[];
  tableData: { data: string; subData?: string }[][];
  tncData: string[];
  bannerImage?: string;
  isExtraOffer: boolean;
}

type Cell = NonNullable<NonNullable<KnowMoreReply['content']>[string]>[number];

const MOST_ROWS = 10;
const FRAME = { header: [''], numOfRows: 0, tnc: [''], img: '' };

/** The table behind "Know more" of an offer. */
export function formateKnowMoreData({ content, ...rest }: KnowMoreReply): KnowMoreTable {
  const { header = [], numOfRows, tnc = [], img } = fitted(FRAME, rest) ?? {};
  const { tableHeaders, title, subTitle } = getConfig('add_cash_offer_details_config') ?? {};
  const labels: Partial<Record<string, string>> = {
    add_cash: tableHeaders?.add_cash ?? languagesJson.getValue('addCash', 'addCash'),
    vod: tableHeaders?.vod ?? languagesJson.getValue('addCash', 'dc'),
    vod2: tableHeaders?.vod2 ?? languagesJson.getValue('addCash', 'extraDc'),
  };
  const isExtraOffer = header.includes('vod2');
  const columns = header.filter((key) => labels[key] && !(isExtraOffer && key === 'vod'));
  const usualTitle = title?.default ?? languagesJson.getValue('addCash', 'offerDetails');
  const usualSubTitle = subTitle?.default ?? '';
  return {
    title: (isExtraOffer && title?.extraOffer) || usualTitle,
    subTitle: (isExtraOffer && subTitle?.extraOffer) || usualSubTitle,
    tableHeader: columns.map((key) => ({ text: labels[key] ?? '', showVodIcon: key !== 'add_cash' })),
    tableData: Array.from({ length: numOfRows ?? MOST_ROWS }, (_row, at) =>
      columns.map((key) => cellOf(content?.[key]?.[at], key === 'add_cash' ? '₹' : '')),
    ),
    tncData: tnc.filter(Boolean),
    bannerImage: img,
    isExtraOffer,
  };
}

function cellOf(cell: Cell | undefined, sign: string) {
  if (Array.isArray(cell?.range)) {
    const [low, high] = cell.range;
    return { data: `₹${low || ''} - ₹${high || ''}` };
  }
  if (cell?.percent) {
    return { data: `${cell.percent}%`, ...(cell.upto && { subData: `(Upto ${sign}${cell.upto})` }) };
  }
  return { data: cell?.text || '-' };
}
