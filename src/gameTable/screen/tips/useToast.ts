import { useEffect, useState } from 'react';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { nextToast } from './nextToast';
import { TOAST } from './TOAST';

/** Returns the notice to show over the board, as requested through the event bus. */
export function useToast(): TOAST {
  const [toast, setToast] = useState(TOAST.NONE);
  useEffect(
    () => uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.TOAST, (event) => setToast((current) => nextToast(current, event))),
    [],
  );
  return toast;
}
