import { useEffect, useState } from 'react';
import { whenInForeground } from '@/device/appState';
import { beginTask } from '@/device/windowTask';
import { refreshMoney } from '@/platform/core/profile/money';
import { AsyncStorageProvider } from '@/platform/core/storage';
import type { OrderDetails } from '../records';
import { pollUntilPaid } from './fetchOrder';
import { mergeOrder, receiptStatusOf } from './receipt';

/** Returns the order that a receipt shows. While the receipt is open, polls a pending order until it is paid. */
export function useReceipt(initial: OrderDetails): OrderDetails {
  const [paid, setPaid] = useState<OrderDetails>();
  const order = paid && paid.orderId === initial.orderId ? mergeOrder(initial, paid) : initial;
  const pendingOrderId = receiptStatusOf(order) === 'processing' ? order.orderId : undefined;
  useEffect(() => {
    if (!pendingOrderId) return;
    let isOpen = true;
    // In a browser, this keeps `unfinishedPayments.ts` from reporting the same payment.
    const endTask = beginTask(`payment ${pendingOrderId}`);
    void pollUntilPaid(pendingOrderId, () => isOpen).then((paidOrder) => {
      if (!paidOrder) return;
      whenInForeground(() => void AsyncStorageProvider.forgetUnfinishedPayment(pendingOrderId));
      void refreshMoney();
      setPaid(paidOrder);
    });
    return () => {
      isOpen = false;
      endTask();
    };
  }, [pendingOrderId]);
  return order;
}
