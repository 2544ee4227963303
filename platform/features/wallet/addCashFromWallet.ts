import { CLEVERTAP_ADD_CASH_SOURCE } from '@/platform/core/constants';
import { openAddCash } from '@/platform/features/addCash/openAddCash';

/** Opens the add-cash screen. The parameters tell analytics that the player came from the wallet. */
export const addCashFromWallet = () =>
  openAddCash({ src: CLEVERTAP_ADD_CASH_SOURCE.MYWALLET, from_screen: 'MyWallet' });
