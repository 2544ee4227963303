import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { normalize } from '@/platform/core/theme/normalize';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { openTdsPolicy } from '../../tax/openTdsPolicy';
import { TaxVideo } from '../../tax/TaxVideo';

const text = textsOf('myTransactions');

/** Shown above the tax entries: why tax is deducted, and how to get it back. */
export function TaxNotes({ hasRows }: { hasRows: boolean }) {
  const [isRefundHintOpen, setRefundHintOpen] = useState(false);
  useEffect(() => {
    void AsyncStorageProvider.getTxnExtraTdsMessageViewed().then((isViewed) => setRefundHintOpen(!isViewed));
  }, []);
  const closeRefundHint = () => {
    setRefundHintOpen(false);
    void AsyncStorageProvider.setTxnExtraTdsMessageViewed();
  };
  return (
    <View style={styles.notes}>
      <TaxVideo />
      <NudgeBlock picture={CdnImages.tdsInsurance} body={text('tdsPolicy')} onPress={() => openTdsPolicy()} />
      <NudgeBlock
        icon="file-text"
        title={textsOf('tds')('tds')}
        body={text('tdsCertificate')}
        onPress={() => navigate('TdsCertificate')}
      />
      {/* Last, so that it doesn't move the others when the rows arrive. */}
      {hasRows && isRefundHintOpen && <NudgeBlock icon="info" body={text('extraTds')} onClose={closeRefundHint} />}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: normalize(8) },
});
