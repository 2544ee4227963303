import { useEffect, useState } from 'react';
import { refreshMoney } from '@/platform/core/profile/money';
import type { OrderDetails } from '../records';
import { fetchOrder, wait } from './fetchOrder';
import { isPaid, receiptStatusOf } from './receipt';

const LOOK_AGAIN_MS = 4_000;

/** The order as it stands now: one that is still on its way is asked for as long as its receipt is open. */
export function useReceipt(told: OrderDetails): OrderDetails {
  const [paid, setPaid] = useState<OrderDetails>();
  const order = paid && paid.orderId === told.orderId ? { ...told, ...paid } : told;
  const awaited = receiptStatusOf(order) === 'processing' ? order.orderId : undefined;
  useEffect(() => {
    if (!awaited) return;
    let isOpen = true;
    const follow = async () => {
      while (isOpen) {
        await wait(LOOK_AGAIN_MS);
        const news = isOpen && (await fetchOrder(awaited, isPaid));
        if (!isOpen || !news || !isPaid(news)) continue;
        void refreshMoney();
        return setPaid(news);
      }
    };
    void follow();
    return () => {
      isOpen = false;
    };
  }, [awaited]);
  return order;
}
