import { navigate } from '@/platform/core/navigation';
import type { AddCashEntry } from './routes';

/** The one way into add cash, for every screen and dialog. */
export const openAddCash = ({ delta_amount, ...entry }: AddCashEntry) =>
  navigate('AddCash', { amount: delta_amount ? String(Math.ceil(delta_amount)) : undefined, delta_amount, ...entry });
