import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutInterruption } from '@/platform/core/dialogs/mayInterrupt';
import { COLORS } from '@/platform/core/identity/COLORS';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { uploadAndExtractPanDetails } from '../calls';
import { DocumentUploadProgress } from '../components/DocumentUploadProgress';
import { uploadFailed, uploadFinished } from '../events';

/** Uploads the file with a PAN card. The next screen depends on what the server could read. */
export function UploadDocument({ route }: ScreenProps<'UploadDocument'>) {
  const { document, docType, statusDocuments } = route.params;
  const [isLoading, setLoading] = useState(true);
  const latestUpload = useRef(0);
  const whenFocused = useWhenFocused();

  const upload = useEffectEvent(async () => {
    latestUpload.current += 1;
    const uploadNumber = latestUpload.current;
    setLoading(true);
    // Only PAN cards are uploaded here. Any other `docType` counts as a failed upload.
    const extraction =
      docType === KYC_METHOD_MAPPING.PAN ? await withoutInterruption(uploadAndExtractPanDetails(document)) : {};
    if (uploadNumber !== latestUpload.current) return;
    const { success = false, extractSuccess, data, message, reasonCode, remark } = extraction;
    const needsBetterPicture = extraction.isErrorPage ?? false;
    uploadFinished(success && !needsBetterPicture, message, reasonCode);
    if (!success) {
      const { reason: failureReason, exception, responseBody } = extraction;
      const error = message || remark || 'Something went wrong. Please try again.';
      uploadFailed({ error, reason: `API Failure - ${reasonCode ?? ''}`, exception, failureReason, responseBody });
    }
    whenFocused(() => {
      setLoading(false);
      if (!success) {
        if (remark) showToastMessage(remark);
        return navigate('KycUpdate');
      }
      if (needsBetterPicture) return navigate('PanRecheck', { document, message, statusDocuments });
      navigate('PanDetails', { extractSuccess, document, panData: data, reasonCode, message, statusDocuments });
    });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: this screen stays open, and gets each retaken picture
  useEffect(() => void upload(), [document]);
  useEffect(
    () => () => {
      // The screen has closed, so ignore every response.
      latestUpload.current = -1;
    },
    [],
  );
  // Nothing is left to show while the next screen opens.
  if (!isLoading) return <View style={styles.page} />;
  return <DocumentUploadProgress withAnimation image="ic_document_loading" title="Fetching details from PAN card.." />;
}

const styles = StyleSheet.create({ page: { backgroundColor: COLORS.BG, flex: 1 } });
