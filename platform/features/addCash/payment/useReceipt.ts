import { useEffect, useState } from 'react';
import { refreshMoney } from '@/platform/core/profile/money';
import type { OrderDetails } from '../records';
import { untilPaid } from './fetchOrder';
import { closeLatePayment } from './latePayments';
import { receiptStatusOf } from './receipt';

/** The order as it stands now: one that is still on its way is asked for as long as its receipt is open. */
export function useReceipt(told: OrderDetails): OrderDetails {
  const [paid, setPaid] = useState<OrderDetails>();
  const order = paid && paid.orderId === told.orderId ? { ...told, ...paid } : told;
  const awaited = receiptStatusOf(order) === 'processing' ? order.orderId : undefined;
  useEffect(() => {
    if (!awaited) return;
    let isOpen = true;
    void untilPaid(awaited, () => isOpen).then((news) => {
      if (!news) return;
      closeLatePayment(awaited);
      void refreshMoney();
      setPaid(news);
    });
    return () => {
      isOpen = false;
    };
  }, [awaited]);
  return order;
}
