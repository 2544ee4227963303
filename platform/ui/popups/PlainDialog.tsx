import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { getBrandName, getBrandSupport } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { PlainDialogType } from './plainDialogs';
import { Sheet } from './Sheet';

interface Notice {
  title?: string;
  text?: string;
  /** After it has closed. */
  onClose?: () => void;
}

const NOTICES: { [Type in PlainDialogType]: (data: NonNullable<PlatformDialogs[Type]>) => Notice } = {
  VIDEO_PLAYER: ({ onCloseCallback }) => ({
    title: 'This video cannot be played here yet',
    text: 'For questions, please write to %brandSupport',
    onClose: onCloseCallback,
  }),
};

/** Says why something cannot go on. */
export function PlainDialog({ type, data, onClose }: DialogProps & { type: PlainDialogType }) {
  const notice = NOTICES[type](data as never);
  const close = () => {
    onClose();
    notice.onClose?.();
  };
  return (
    <Sheet
      title={notice.title}
      text={getBrandName(getBrandSupport(notice.text))}
      main={{ title: languagesJson.getValue('userBlocking', 'okButton'), onPress: close }}
      onClose={close}
    />
  );
}
