import { ONE_LINK_CODES } from '@/src/core/environment';
import { SUPPORTED_PREFIX } from './SUPPORTED_PREFIX';

/** Where the links of each marketing campaign lead. */
const CAMPAIGN_TARGETS: Record<string, string> = {
  TOURNAMENTS: '/gamelobby?tab=TWO',
  OFFERS: '/offers',
  ADD_CASH_50: '/addcash?amount=50',
  ADD_CASH_100: '/addcash?amount=100',
  MISSIONS: '/missions',
  WALLET: '/mywallet',
  KYC: '/kyc',
};

/** Maps the codes in campaign links to web links. The build's settings list them: "ADD_CASH_50=ab1c,KYC=de2f". */
export const AppsflyerDeeplinkMapping = new Map(
  ONE_LINK_CODES.split(',')
    .map((pair) => pair.split('='))
    .flatMap(([name = '', code]) => {
      const target = CAMPAIGN_TARGETS[name];
      return code && target ? [[code, SUPPORTED_PREFIX.webLinkWww + target] as const] : [];
    }),
);
