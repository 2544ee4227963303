import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { PLAIN_DIALOGS } from './plainDialogs';
import { registerDialogLater } from './registerDialogLater';

const place: typeof platformDialogs = { ...platformDialogs, register: platformDialogs.registerPlain };

for (const type of PLAIN_DIALOGS) {
  registerDialogLater(place, type, async () => {
    const { PlainDialog } = await import('./PlainDialog');
    return (props) => <PlainDialog {...props} type={type} />;
  });
}
