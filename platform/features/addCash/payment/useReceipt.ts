import { useEffect, useState } from 'react';
import { whenInForeground } from '@/device/appState';
import { beginTask } from '@/device/windowTask';
import { refreshMoney } from '@/platform/core/profile/money';
import { AsyncStorageProvider } from '@/platform/core/storage';
import type { OrderDetails } from '../records';
import { pollUntilPaid } from './fetchOrder';
import { mergeOrder, receiptStatusOf } from './receipt';

/** Returns the current state of the order. Polls a pending order as long as its receipt is open. */
export function useReceipt(initial: OrderDetails): OrderDetails {
  const [paid, setPaid] = useState<OrderDetails>();
  const order = paid && paid.orderId === initial.orderId ? mergeOrder(initial, paid) : initial;
  const awaited = receiptStatusOf(order) === 'processing' ? order.orderId : undefined;
  useEffect(() => {
    if (!awaited) return;
    let isOpen = true;
    const endTask = beginTask(`payment ${awaited}`);
    void pollUntilPaid(awaited, () => isOpen).then((paidOrder) => {
      if (!paidOrder) return;
      whenInForeground(() => void AsyncStorageProvider.forgetUnfinishedPayment(awaited));
      void refreshMoney();
      setPaid(paidOrder);
    });
    return () => {
      isOpen = false;
      endTask();
    };
  }, [awaited]);
  return order;
}
