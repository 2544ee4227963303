import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { pictures } from '@/platform/assets/pictures';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp } from '@/platform/core/utils/editions';
import { textsOf } from '@/platform/i18n/languagesJson';
import { GradientButtonWithLoader } from '@/platform/ui/buttons/GradientButtonWithLoader';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { DownloadProgress } from './DownloadProgress';
import { GetInfo } from './GetInfo';
import { HighlightPoints } from './HighlightPoints';
import { ManualDownload } from './ManualDownload';

const text = textsOf('appUpdate');

interface Props {
  popupTitle?: string;
  highlights?: readonly string[];
  /** Replaces the default picture. */
  imgUrl?: string;
  showCrossButton?: boolean;
  /** Called by the close button and the back key. */
  onClose?: () => void;
  updateHeader?: string;
  updateMessage?: string;
  buttonText?: string;
  /** The action started by the button is still running: the button shows a spinner and ignores taps. */
  isBusy?: boolean;
  disabled?: boolean;
  onBtnPress?: () => void;
  askMeLater?: () => void;
  installFailed?: boolean;
  /** Shows the download's progress instead of the buttons. */
  showLoader?: boolean;
  /** From 0 to 1. */
  progress?: number;
  /** Adds a link for players whose update fails. It opens the store's page or a manual download. */
  onManualButtonPress?: () => void;
  manualButtonText?: string;
}

/** The popup for every kind of update, optional or mandatory: what is new, a message, and the buttons. */
export function FeaturePopup(props: Props) {
  const { popupTitle, highlights, imgUrl, showCrossButton, onClose = () => {}, updateHeader, updateMessage } = props;
  const serverMessage = useSelector(
    ({ splashStore }: PlatformState) => splashStore.serverAppUpdate.serverUpdateMessage,
  );
  // The server sends a message only if it rejects this version.
  const message = updateMessage || serverMessage || text(isFreeApp() ? 'featurePopupInfo' : 'updateAppDesc');
  return (
    <PopupWindow onLeave={onClose} ignoresTap>
      <View style={styles.backdrop}>
        <View role="alertdialog" aria-modal style={styles.card}>
          <ScrollView style={styles.scroll}>
            <View style={styles.header}>
              <GradientFill colors={[COLORS.purple18, COLORS.purple49]} />
              <Image
                source={imgUrl ? { uri: imgUrl } : pictures['scene-update']}
                resizeMode="contain"
                aria-hidden
                style={styles.picture}
              />
              <TXText role="heading" type={fontType.BC_20} weight={FONTS.bold} style={styles.title}>
                {popupTitle || text('newExperience')}
              </TXText>
              {highlights && (
                <HighlightPoints highLights={highlights} iconColor={THEME.text} containerStyle={styles.highlights} />
              )}
              {showCrossButton && (
                <OpacitySurface aria-label="Close" onPress={onClose} style={styles.cross}>
                  <Icon name="x" size={normalize(20)} />
                </OpacitySurface>
              )}
            </View>
            <View style={styles.lower}>
              <GetInfo
                title={updateHeader || text('updateApp')}
                description={message}
                titleColor={THEME.onWhite.text}
                descriptionColor={THEME.onWhite.supportingText}
              />
              <Actions {...props} />
            </View>
          </ScrollView>
        </View>
      </View>
    </PopupWindow>
  );
}

function Actions({ showLoader, progress = 0, installFailed, askMeLater, buttonText = '', ...rest }: Props) {
  const { isBusy, disabled, onBtnPress, onManualButtonPress, manualButtonText } = rest;
  return (
    <>
      {showLoader ? (
        <DownloadProgress progress={progress} color={THEME.onWhite.text} />
      ) : (
        <>
          {installFailed && (
            <TXText role="alert" type={fontType.BC_14} color={THEME.onWhite.danger} style={styles.centred}>
              {text('failedUpdate')}
            </TXText>
          )}
          <View style={styles.buttons}>
            {askMeLater && (
              <GradientButtonWithLoader
                buttonLabel={text('askMeLater')}
                enabledGradientArray={WHITE}
                customLabelStyle={[styles.label, styles.laterLabel, styles.sharedRow]}
                customButtonContainerStyle={[styles.button, styles.later]}
                onButtonPress={askMeLater}
              />
            )}
            <GradientButtonWithLoader
              buttonLabel={buttonText}
              inProgress={isBusy}
              customLabelStyle={[styles.label, labelShadow, askMeLater && styles.sharedRow]}
              showLoader={isBusy}
              disabled={disabled}
              customDisabledLabelStyle={[styles.label, styles.disabledLabel, askMeLater && styles.sharedRow]}
              customButtonContainerStyle={styles.button}
              onButtonPress={onBtnPress}
            />
          </View>
        </>
      )}
      {onManualButtonPress && (
        <ManualDownload title={manualButtonText || text('playStoreLinkText')} onPress={onManualButtonPress} onWhite />
      )}
    </>
  );
}

const WHITE = [COLORS.white, COLORS.white] as const;
const styles = StyleSheet.create({
  backdrop: {
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
    flex: 1,
    justifyContent: 'center',
    padding: normalize(20),
    pointerEvents: 'box-none',
  },
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(20),
    maxHeight: '100%',
    maxWidth: normalize(360),
    overflow: 'hidden',
    width: '100%',
  },
  scroll: { flexGrow: 0 },
  header: { justifyContent: 'center', minHeight: normalize(170), padding: normalize(20), zIndex: 0 },
  picture: { bottom: 0, height: normalize(130), position: 'absolute', right: 0, width: normalize(150) },
  title: { marginRight: normalize(40) },
  highlights: { gap: normalize(8), marginRight: normalize(120), marginTop: normalize(12) },
  cross: {
    alignItems: 'center',
    height: 48,
    justifyContent: 'center',
    position: 'absolute',
    right: normalize(4),
    top: normalize(4),
    width: 48,
  },
  lower: { backgroundColor: THEME.onWhite.card, gap: normalize(16), padding: normalize(20) },
  centred: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: normalize(12) },
  button: { borderRadius: normalize(14), flex: 1, minHeight: normalize(52), paddingHorizontal: 8, paddingVertical: 8 },
  later: { borderColor: THEME.mainAction[1], borderWidth: 1 },
  label: { color: THEME.text, fontFamily: FONTS.semiBold, fontSize: normalize(16), textAlign: 'center' },
  disabledLabel: { color: THEME.onWhite.supportingText },
  sharedRow: { flexShrink: 1, fontSize: normalize(14) },
  laterLabel: { color: THEME.mainAction[1], fontFamily: FONTS.bold },
});
