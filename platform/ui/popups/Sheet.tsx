import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, portraitHeight } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { MainButton, type MainButtonProps } from '../MainButton';
import { Picture, type PictureName } from '../Picture';
import { BottomSheet } from './BottomSheet';
import { DoubleTapGuard } from './DoubleTapGuard';
import { darkSheetStyle } from './darkSheetStyle';

type Choice = Pick<MainButtonProps, 'title' | 'onPress' | 'isBusy' | 'disabled' | 'isYellow' | 'isWhite' | 'testID'>;

interface Props {
  /** The name of a built-in picture, or any element. */
  picture?: PictureName | ReactNode;
  title?: string;
  /** One or two lines: what has happened, and what to do now. */
  text?: ReactNode;
  /** Further content, such as details or fields. */
  children?: ReactNode;
  /** Stays visible between the scrolling content and the buttons. */
  footer?: ReactNode;
  /** The filled button. */
  main?: Choice;
  /** The button below it: less prominent, unless `main` is white. */
  second?: Choice;
  /** Called on the close button, the back key or a tap beside the sheet. */
  onClose: () => void;
  /** Only the buttons close the sheet. */
  mustAnswer?: boolean;
  /** Only the buttons and the back key close the sheet. */
  ignoresTap?: boolean;
  /** Whether there is a close button. By default there is one if taps beside the sheet close it. */
  hasCloseButton?: boolean;
  /** For a sheet that stays mounted. See `BottomSheet`. */
  isOpen?: boolean;
}

/** A question or a notice that slides up from the bottom. The buttons stay visible while other content scrolls. */
export function Sheet({ picture, title, text, children, footer, main, second, onClose, isOpen, ...closing }: Props) {
  const { mustAnswer, ignoresTap, hasCloseButton = !mustAnswer && !ignoresTap } = closing;
  return (
    <BottomSheet
      isOpen={isOpen}
      closable={hasCloseButton}
      handleBackPress={mustAnswer}
      ignoresTap={ignoresTap}
      onDismiss={onClose}
      style={[darkSheetStyle, styles.sheet]}
    >
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.content}>
        {typeof picture === 'string' ? <Picture name={picture as PictureName} size={normalize(80)} /> : picture}
        {title && (
          <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.centred}>
            {title}
          </TXText>
        )}
        {text && (
          <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
            {text}
          </TXText>
        )}
        {children && <View style={styles.children}>{children}</View>}
      </ScrollView>
      <View style={styles.buttons}>
        {footer}
        {/* The key replaces the button when its title changes: a double tap on the old one must not press the new one. */}
        {main && <MainButton key={main.title} {...main} />}
        {second && <MainButton key={second.title} {...second} isQuiet={!main?.isWhite} />}
        {/* Such a sheet can open without a tap. The first taps were then meant for the screen below. */}
        {mustAnswer && <DoubleTapGuard untilPause={false} />}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { maxHeight: portraitHeight * 0.9 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: normalize(12), padding: normalize(20) },
  centred: { textAlign: 'center' },
  children: { alignSelf: 'stretch', gap: normalize(12) },
  buttons: { gap: normalize(12), paddingBottom: normalize(20), paddingHorizontal: normalize(20) },
});
