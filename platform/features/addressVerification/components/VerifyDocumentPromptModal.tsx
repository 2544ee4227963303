import { useEffect } from 'react';
import { navigate, type RouteName } from '@/platform/core/navigation';
import { CdnImages } from '@/platform/ui/CdnImages';
import { otherDocumentAsked } from '../events';
import { WhiteSheet } from './WhiteSheet';

interface Props {
  title: string;
  subtitle: string;
  /** Where the other document is seen to; without it the sheet can only be closed. */
  route?: RouteName;
  onClose: () => void;
}

/** One document has to wait while another is in review. */
export function VerifyDocumentPromptModal({ title, subtitle, route, onClose }: Props) {
  useEffect(() => otherDocumentAsked('SHOWN'), []);
  const close = () => {
    onClose();
    otherDocumentAsked('DISMISS');
  };
  const goThere = () => {
    onClose();
    if (route) navigate(route, undefined as never);
    otherDocumentAsked('CTA');
  };
  return (
    <WhiteSheet
      picture={CdnImages.ic_pan_verify_dummy}
      title={title}
      lines={[subtitle]}
      button={route && { title: 'Take Me There', onPress: goThere }}
      onClose={close}
    />
  );
}
