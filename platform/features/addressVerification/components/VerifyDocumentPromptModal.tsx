import { useEffect } from 'react';
import { navigate, type RouteName } from '@/platform/core/navigation';
import { CdnImages } from '@/platform/ui/CdnImages';
import { otherDocumentAsked } from '../events';
import { WhiteSheet } from './WhiteSheet';

interface Props {
  title: string;
  subtitle: string;
  /** The screen for the other document. Without it the sheet can only be closed. */
  route?: RouteName;
  onClose: () => void;
}

/** Explains that this document has to wait for another one. */
export function VerifyDocumentPromptModal({ title, subtitle, route, onClose }: Props) {
  useEffect(() => otherDocumentAsked('SHOWN'), []);
  const close = () => {
    onClose();
    otherDocumentAsked('DISMISS');
  };
  const openRoute = () => {
    onClose();
    if (route) navigate(route, undefined as never);
    otherDocumentAsked('CTA');
  };
  return (
    <WhiteSheet
      picture={CdnImages.ic_pan_verify_dummy}
      title={title}
      lines={[subtitle]}
      button={route && { title: 'Take Me There', onPress: openRoute }}
      onClose={close}
    />
  );
}
