import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { PLAIN_DIALOGS } from './plainDialogs';
import { registerDialogLater } from './registerDialogLater';

for (const type of PLAIN_DIALOGS) {
  registerDialogLater(platformDialogs, type, async () => {
    const { PlainDialog } = await import('./PlainDialog');
    return (props) => <PlainDialog {...props} type={type} />;
  });
}
