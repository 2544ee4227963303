import { useEffect } from 'react';
import { navigate, type RouteName } from '@/platform/core/navigation';
import { CdnImages } from '@/platform/ui/CdnImages';
import { trackDocumentPrompt } from '../events';
import { DocumentProblemSheet } from './DocumentProblemSheet';

interface Props {
  title: string;
  subtitle: string;
  /** The screen that shows the other document's status. Without it, the sheet can only be closed. */
  route?: RouteName;
  onClose: () => void;
}

/** Tells the player to wait for another document: PAN card and address can't be verified at the same time. */
export function VerifyDocumentPromptModal({ title, subtitle, route, onClose }: Props) {
  useEffect(() => trackDocumentPrompt('SHOWN'), []);
  const close = () => {
    onClose();
    trackDocumentPrompt('DISMISS');
  };
  const openRoute = () => {
    onClose();
    // The screens for PAN and address open without parameters.
    if (route) navigate(route, undefined as never);
    trackDocumentPrompt('CTA');
  };
  return (
    <DocumentProblemSheet
      picture={CdnImages.ic_pan_verify_dummy}
      title={title}
      lines={[subtitle]}
      button={route && { title: 'Take Me There', onPress: openRoute }}
      onClose={close}
    />
  );
}
