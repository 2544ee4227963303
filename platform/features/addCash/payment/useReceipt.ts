import { useEffect, useState } from 'react';
import { whenInFront } from '@/device/appState';
import { beginTask } from '@/device/windowTask';
import { refreshMoney } from '@/platform/core/profile/money';
import { AsyncStorageProvider } from '@/platform/core/storage';
import type { OrderDetails } from '../records';
import { untilPaid } from './fetchOrder';
import { receiptStatusOf, withKnown } from './receipt';

/** The order as it stands now: one that is still on its way is asked for as long as its receipt is open. */
export function useReceipt(told: OrderDetails): OrderDetails {
  const [paid, setPaid] = useState<OrderDetails>();
  const order = paid && paid.orderId === told.orderId ? withKnown(told, paid) : told;
  const awaited = receiptStatusOf(order) === 'processing' ? order.orderId : undefined;
  useEffect(() => {
    if (!awaited) return;
    let isOpen = true;
    const endTask = beginTask(`payment ${awaited}`);
    void untilPaid(awaited, () => isOpen).then((news) => {
      if (!news) return;
      whenInFront(() => void AsyncStorageProvider.forgetUnfinishedPayment(awaited));
      void refreshMoney();
      setPaid(news);
    });
    return () => {
      isOpen = false;
      endTask();
    };
  }, [awaited]);
  return order;
}
