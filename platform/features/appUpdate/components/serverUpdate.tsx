import type { ComponentType } from 'react';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { textsOf } from '@/platform/i18n/languagesJson';
import { loadLater } from '@/platform/ui/loadLater';
import { FeaturePopup } from './FeaturePopup';

const text = textsOf('appUpdate');

/** Part of the first load: it says that the app must be updated even when nothing else is served any more. */
const Waiting = ({ retry }: { retry?: () => void }) => (
  <FeaturePopup buttonText={text('updateNow')} onBtnPress={retry} onClose={exitAlert} />
);

/** The dialog of a version that the servers refuse. Only the update leads past it. */
export const serverUpdate = (load: () => Promise<ComponentType>) => loadLater(load, Waiting);
