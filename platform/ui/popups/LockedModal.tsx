import { LinearGradient } from 'expo-linear-gradient';
import { use, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { installedApps } from '@/device/installedApps';
import { EventCategory } from '@/platform/core/analytics/EventCategory';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp } from '@/platform/core/utils/editions';
import { openContact } from '@/platform/core/utils/openContact';
import { openExternalLink } from '@/platform/core/utils/openExternalLink';
import { Picture } from '../Picture';
import { CustomModal } from './CustomModal';
import { PopupEvents, PopupEventsCT } from './PopupEvents';

const CASH_EDITION = 'com.vevo.quorvane';
const PADDING = normalize(24);

export interface LockedData {
  title?: string;
  desc?: string;
  showLink?: boolean;
  /** The text before the link. */
  linkDesc?: string;
  linkText?: string;
  /** Replaces `linkText` if the cash edition is installed. */
  launchText?: string;
  /** Where to get the cash edition or, in the cash edition itself, the support's address. */
  link?: string;
  /** Where the popup was opened, for analytics. */
  source?: string;
  closable?: boolean;
}

/** Tells the player that something is locked, and links to the cash edition or the support. */
export function LockedModal({ data, onClose }: DialogProps<LockedData>) {
  const { title, desc, showLink, linkDesc, linkText, launchText, link, source, closable = true } = data;
  const navigationBar = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const [isInstalled, setInstalled] = useState(false);
  const onOpened = useEffectEvent(() => {
    trackAnalyticsEvent(EventCategory.MODAL, PopupEvents.MPF_DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN, { source });
    sendCTEvent(PopupEventsCT.DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN, { source });
    // Only in the free edition: the cash edition would find itself, and its link leads to the support instead.
    if (isFreeApp()) installedApps.isPackageInstalled(CASH_EDITION).then(setInstalled, () => {});
  });
  useEffect(() => onOpened(), []);

  const followLink = () => {
    trackAnalyticsEvent(EventCategory.MODAL, PopupEvents.MPF_DAZO_ZIRU_DOWNLOAD_MODAL_CLICK, {
      source,
      installed: isInstalled,
    });
    sendCTEvent(PopupEventsCT.DAZO_ZIRU_DOWNLOAD_MODAL_CLICK, { source, installed: isInstalled });
    if (isInstalled) void installedApps.openApp(CASH_EDITION);
    else if (link?.startsWith('mailto:')) void openContact('mailto', link.slice('mailto:'.length));
    else if (link) void openExternalLink(link);
  };
  return (
    <CustomModal
      isDisplay
      animationDuration={180}
      alignAt="bottom"
      isShowCloseButton={closable}
      onDone={closable ? onClose : undefined}
      customContainerStyle={styles.layer}
    >
      <LinearGradient
        colors={[COLORS.bottomTabGrad1, COLORS.bottomTabGrad2]}
        style={[styles.panel, { paddingBottom: PADDING + navigationBar }]}
      >
        <Picture name="lock" size={normalize(70)} />
        <TXText role="heading" type={fontType.BC_20} weight={FONTS.medium} style={styles.centred}>
          {title}
        </TXText>
        <TXText type={fontType.BC_14} color={COLORS.white14} style={styles.centred}>
          {desc}
        </TXText>
        {showLink && (
          <TXText type={fontType.BC_16} style={styles.centred}>
            {linkDesc}{' '}
            <TXLinkText type={fontType.BC_16} color={COLORS.green1} onPress={followLink} style={styles.link}>
              {isInstalled ? (launchText ?? linkText) : linkText}
            </TXLinkText>
          </TXText>
        )}
      </LinearGradient>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  panel: {
    alignItems: 'center',
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
    gap: normalize(12),
    padding: PADDING,
    width: '100%',
  },
  centred: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
