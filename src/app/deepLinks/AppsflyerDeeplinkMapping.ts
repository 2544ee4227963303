import { ONE_LINK_CODES } from '@/src/core/environment';
import { SUPPORTED_PREFIX } from './SUPPORTED_PREFIX';

/** The link target of each campaign template. */
const TEMPLATES: Record<string, string> = {
  TOURNAMENTS: '/gamelobby?tab=TWO',
  OFFERS: '/offers',
  ADD_CASH_50: '/addcash?amount=50',
  ADD_CASH_100: '/addcash?amount=100',
  MISSIONS: '/missions',
  WALLET: '/mywallet',
  KYC: '/kyc',
};

/** Maps the code of each template to its web link. The codes belong to the product's account with the link service. */
export const AppsflyerDeeplinkMapping = new Map(
  ONE_LINK_CODES.split(',')
    .map((pair) => pair.split('='))
    .flatMap(([name = '', code]) => {
      const target = TEMPLATES[name];
      return code && target ? [[code, SUPPORTED_PREFIX.webLinkWww + target] as const] : [];
    }),
);
