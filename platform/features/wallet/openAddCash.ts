import { CLEVERTAP_ADD_CASH_SOURCE } from '@/platform/core/constants';
import { navigate } from '@/platform/core/navigation';

/** The reports know by this that the player came from the wallet. */
export const addCashFromWallet = () =>
  navigate('AddCash', { src: CLEVERTAP_ADD_CASH_SOURCE.MYWALLET, from_screen: 'MyWallet' });
