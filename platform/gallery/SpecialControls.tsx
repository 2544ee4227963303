/*
 * Lays out a catalogue of controls that have a look of their own, inside Examples that name them
 * and say where they belong. The controls get fixed sample props, and the press handlers given to
 * them do nothing. The two popups are the exception: `PopupExample` holds whether each is open and
 * hands its content a function that closes it. Controls designed for a light background sit on a
 * white panel, and small ones share a row that wraps. The helpers below the catalogue can be used
 * above their definitions because they are first needed when it renders.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pictures } from '@/platform/assets/pictures';
import { HeaderType } from '@/platform/core/constants';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { BorderedButton } from '@/platform/ui/buttons/BorderedButton';
import { Button } from '@/platform/ui/buttons/Button';
import { buttonType } from '@/platform/ui/buttons/buttonType';
import { CustomGradientButtonWithLoader } from '@/platform/ui/buttons/CustomGradientButtonWithLoader';
import { GradButton } from '@/platform/ui/buttons/GradButton';
import { GradContainerButton } from '@/platform/ui/buttons/GradContainerButton';
import { GradientButtonWithLoader } from '@/platform/ui/buttons/GradientButtonWithLoader';
import { GradientIconButton } from '@/platform/ui/buttons/GradientIconButton';
import { IconButton } from '@/platform/ui/buttons/IconButton';
import { LinearGradientButton } from '@/platform/ui/buttons/LinearGradientButton';
import { PrimaryButton } from '@/platform/ui/buttons/PrimaryButton';
import { PrimaryButtonWithLoader } from '@/platform/ui/buttons/PrimaryButtonWithLoader';
import { PrimaryGradientButton } from '@/platform/ui/buttons/PrimaryGradientButton';
import { PrimaryGradientButtonWithLoader } from '@/platform/ui/buttons/PrimaryGradientButtonWithLoader';
import { RippleGradientButton } from '@/platform/ui/buttons/RippleGradientButton';
import { TXButton } from '@/platform/ui/buttons/TXButton';
import { CustomTextInput } from '@/platform/ui/fields/CustomTextInput';
import { LabelInput } from '@/platform/ui/fields/LabelInput';
import { LabelInputButton } from '@/platform/ui/fields/LabelInputButton';
import { LabelInputFile } from '@/platform/ui/fields/LabelInputFile';
import { FrameHeader } from '@/platform/ui/headers/FrameHeader';
import { PageHeader } from '@/platform/ui/headers/PageHeader';
import { VellionHeader } from '@/platform/ui/headers/VellionHeader';
import { MainButton } from '@/platform/ui/MainButton';
import { MainView } from '@/platform/ui/MainView';
import { PromotionalBar } from '@/platform/ui/PromotionalBar';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { Example } from './Example';

/**
 * Stands in wherever a control takes a handler, so that a press can be tried without leaving the
 * page or changing anything. One function is shared by all the examples, so its identity stays the
 * same from render to render. Some controls below are given no handler at all.
 */
const doNothing = () => {};
/**
 * A plain function that returns an element, not a component, so it is called as `label('Content')`
 * and not written as a tag. It must therefore stay free of hooks. The text has to be wrapped like
 * this because React Native doesn't accept a bare string inside a `View`. The result fits both as
 * a child and as a prop, as with `extraComponent` of `PageHeader`.
 */
const label = (text: string) => <TXText type={fontType.BC_14}>{text}</TXText>;

/** Controls with a specific look, for the screens designed with them. Elsewhere, use those of `StandardControls`. */
export const SpecialControls = () => (
  <>
    <Example name="PageHeader" when="The header of Screen, for a screen that cannot be one.">
      <PageHeader pageNameCt="My Wallet" goBack={doNothing} extraComponent={label('₹1,234')} />
    </Example>
    <Example name="FrameHeader" when="Web pages and, in MainView, the choice of a language.">
      <FrameHeader title="Guide/Help" onBackPressed={doNothing} />
    </Example>
    <Example name="VellionHeader" when="In Screen: the home page of the affiliate programme.">
      <VellionHeader title="Settlements" onBackPressed={doNothing} />
    </Example>
    <Example name="MainView" when="A screen that chooses its header by its kind, with a loader over all of it.">
      <MainView headerType={HeaderType.DEFAULT_HEADER} headerInfo={{ title: 'Redeem' }} style={styles.frame} />
    </Example>
    <Example name="BottomSheet" when="A sheet with content of its own; Sheet has picture, text and buttons already.">
      <PopupExample title="Open BottomSheet">
        {(close) => (
          <BottomSheet closable onDismiss={close} style={styles.sheet}>
            {label('Anything')}
          </BottomSheet>
        )}
      </PopupExample>
    </Example>
    <Example name="CustomModal" when="A panel in the middle of the screen, or one that closes by itself.">
      <PopupExample title="Open CustomModal">
        {(close) => (
          <CustomModal isDisplay alignAt="center" animationDuration={200} onDone={close}>
            <View style={styles.panel}>{label('Anything')}</View>
          </CustomModal>
        )}
      </PopupExample>
    </Example>
    <Example name="TXButton, GradButton" when="Small buttons in a colour of buttonType. TXButton drops a second press.">
      <View style={styles.row}>
        <TXButton isEnabled buttonType={buttonType.PURPLE} text="TXButton" onPress={doNothing} />
        <GradButton buttonType={buttonType.YELLOW} text="GradButton" onPress={doNothing} />
      </View>
    </Example>
    {/* These buttons have no text of their own, but contain any other components. */}
    <Example name="GradContainerButton, RippleGradientButton, Button" when="Round any content.">
      <View style={styles.row}>
        <GradContainerButton buttonType={buttonType.GREEN} onPress={doNothing}>
          {label('Content')}
        </GradContainerButton>
        <RippleGradientButton onPress={doNothing}>{label('Content')}</RippleGradientButton>
        <Button onPress={doNothing}>{label('Content')}</Button>
      </View>
    </Example>
    <Example
      name="LinearGradientButton, BorderedButton, IconButton, GradientIconButton"
      when="Pills, frames and icons."
    >
      <View style={styles.row}>
        <LinearGradientButton colors={['#8756C8', '#461F82']} text="Pill" containerStyle={styles.pill} />
        <View style={styles.white}>
          <BorderedButton buttonLabel="Bordered" />
        </View>
        <IconButton icon="wallet" text="Icon" onPress={doNothing} />
        <GradientIconButton text="Icon" customStyle={styles.wide} />
      </View>
    </Example>
    <Example name="PrimaryButton, PrimaryButtonWithLoader" when="Purple; they close the keyboard before they act.">
      <PrimaryButton buttonLabel="PrimaryButton" />
      <PrimaryButtonWithLoader buttonLabel="PrimaryButtonWithLoader" showLoader />
    </Example>
    {/* Wide buttons, most of which can show a spinner. New screens use `MainButton`, which has one too. */}
    <Example
      name="The gradient buttons with a loader"
      when="Where a look differs from MainButton's in more than its place."
    >
      <PrimaryGradientButton buttonLabel="PrimaryGradientButton" />
      <PrimaryGradientButtonWithLoader buttonLabel="PrimaryGradientButtonWithLoader" showLoader />
      <GradientButtonWithLoader buttonLabel="GradientButtonWithLoader" showLoader />
      <CustomGradientButtonWithLoader>{label('CustomGradientButtonWithLoader')}</CustomGradientButtonWithLoader>
    </Example>
    {/* `CustomTextInput` can have an input mask, such as one for dates. */}
    <Example name="CustomTextInput" when="A field on white, also one that writes into a pattern.">
      <View style={styles.white}>
        <CustomTextInput title="Name" placeholder="As in your PAN card" />
        <CustomTextInput title="Name" errorMessage="Please write your name" />
      </View>
    </Example>
    <Example
      name="LabelInput, LabelInputButton, LabelInputFile"
      when="Rows of a form on white: typed, chosen, uploaded."
    >
      <View style={styles.white}>
        <LabelInput label="Account number" hint="12 digits" leftIcon={pictures.lock} />
        <LabelInputButton label="State" hint="Choose one" leftIcon={pictures.lock} onPress={doNothing} />
        <LabelInputFile label="Photo" hint="Up to 5 MB" rightViewText="Upload" leftIcon={pictures.lock} />
      </View>
    </Example>
    <Example name="PromotionalBar" when="Under a sign-in or a payment: what a player may rely on.">
      <PromotionalBar />
    </Example>
  </>
);

/**
 * Shows a button that opens a popup, and keeps the open state so that the catalogue itself needs
 * none. `children` is a function and not an element, because the popup needs `close`, which exists
 * only in here. The caller passes `close` to whichever prop its popup reports dismissal with:
 * `onDismiss` for `BottomSheet`, `onDone` for `CustomModal`. Forgetting that would leave the popup
 * open, as nothing else sets the state back to false.
 */
function PopupExample({ title, children }: { title: string; children: (close: () => void) => ReactNode }) {
  // Each `PopupExample` has its own state, so opening one popup leaves the other closed. Both
  // start closed, so that the gallery isn't covered when it appears.
  const [isOpen, setIsOpen] = useState(false);
  // The popup exists only while it is open: a press on the button mounts it, and `close` removes
  // it from the tree. That is why `CustomModal` can have `isDisplay` fixed to true above. Any
  // state inside the popup is lost on closing, so it starts afresh the next time. An animation for
  // leaving has to finish before the popup calls `close`, since that call unmounts it. Calling
  // `close` twice does no harm, as the state is false already.
  return (
    <>
      <MainButton isQuiet title={title} onPress={() => setIsOpen(true)} />
      {isOpen && children(() => setIsOpen(false))}
    </>
  );
}

/**
 * `frame` gives `MainView` a fixed height and a visible edge, so that a component made for a whole
 * screen takes up only a strip of the page. `sheet` and `panel` supply the background and padding
 * of the popups' contents. `row` wraps, so that buttons move to a second line on a narrow screen
 * instead of running off it. `normalize` runs once, when the module loads, so these sizes don't
 * follow a later change of the window.
 */
const styles = StyleSheet.create({
  frame: { borderColor: THEME.line, borderWidth: 1, height: 120 },
  sheet: { backgroundColor: THEME.sheet, padding: normalize(20) },
  panel: { backgroundColor: THEME.card, borderRadius: normalize(20), padding: normalize(20) },
  row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  white: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(20), gap: 12, padding: 16 },
  pill: { paddingHorizontal: 20, paddingVertical: 8 },
  wide: { width: 120 },
});
