/*
 * Lays out the controls for new screens, each in an `Example` that says when to choose it.
 * Controls that can be judged standing still get fixed props, while those that need an answer,
 * such as tabs, sheets, the dropdown and the picture picker, have a small component below that
 * keeps their state. No state is shared between the examples, so each can be changed or removed
 * alone. Components that would fill a screen are put in a `ScreenFrame`, and the variants for
 * white are repeated on a white panel. The palette is read from `THEME` itself, so a new colour
 * appears without a change here.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PickedFile, pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { modifyToFormat } from '@/platform/core/utils/dates';
import { DropdownFilter } from '@/platform/ui/DropdownFilter';
import { ErrorView } from '@/platform/ui/ErrorView';
import { ErrorLine } from '@/platform/ui/fields/ErrorLine';
import { TextField } from '@/platform/ui/fields/TextField';
import { Image } from '@/platform/ui/Image';
import { InfoTooltip } from '@/platform/ui/InfoTooltip';
import { Loader } from '@/platform/ui/Loader';
import { MainButton } from '@/platform/ui/MainButton';
import { MatchListLoader } from '@/platform/ui/MatchListLoader';
import { MoneyText } from '@/platform/ui/MoneyText';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { DateSheet } from '@/platform/ui/popups/DateSheet';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { RadioCard } from '@/platform/ui/RadioCard';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { Tabs } from '@/platform/ui/Tabs';
import { TwoButtons } from '@/platform/ui/TwoButtons';
import { WebContent } from '@/platform/ui/WebContent';
import { Example } from './Example';

/**
 * Handler for the examples whose press should have no effect, so that titles, states and looks can
 * be tried freely.
 */
const doNothing = () => {};

/** The section of the gallery with the controls for new screens. `SpecialControls` shows the others. */
export const StandardControls = () => (
  <>
    <Example name="THEME" when="Every colour, by the job that it does.">
      <Colours />
    </Example>
    <Example
      name="MainButton"
      when="The one thing that a view is for. isQuiet for the second choice, isBusy while it works, onWhite on white."
    >
      <Buttons />
      <View style={styles.white}>
        <Buttons onWhite />
      </View>
    </Example>
    <Example name="TwoButtons" when="Two choices side by side, with short titles.">
      <TwoButtons first={{ title: 'No', onPress: doNothing }} second={{ title: 'Yes', onPress: doNothing }} />
    </Example>
    <Example name="Screen" when="Every whole screen: header, content that scrolls, a footer above the keyboard.">
      <ScreenFrame>
        <Screen title="Wallet" onBack={doNothing} footer={<MainButton title="Add cash" onPress={doNothing} />}>
          <View style={styles.card}>
            <TXText type={fontType.BC_14}>A card</TXText>
            <View style={styles.line} />
            <TXText type={fontType.BC_13} color={THEME.supportingText}>
              explains itself
            </TXText>
          </View>
        </Screen>
      </ScreenFrame>
    </Example>
    <Example name="Sheet" when="Every question and notice over a screen.">
      <SheetExample />
    </Example>
    <Example name="DateSheet" when="Chooses a day between an earliest and a latest one.">
      <DateExample />
    </Example>
    <Example name="scalePicture" when="Whatever is photographed or chosen, before it is sent: a JPEG of bounded size.">
      <ScaledPicture />
    </Example>
    {/* An empty `error` reserves the space for a message, so that nothing moves when one appears. */}
    <Example name="TextField" when="A line to fill in. With error it keeps the room for one.">
      <TextField label="UPI ID" placeholder="name@bank" error="" />
      <TextField label="UPI ID" defaultValue="name" error="Write it as name@bank." />
      <TextField label="UPI ID" value="name@bank" isDone />
    </Example>
    <Example name="DropdownFilter" when="One of a few values, at the right end of a row.">
      <DropdownExample />
    </Example>
    <Example name="ErrorLine" when="What went wrong with something that is no TextField.">
      <ErrorLine text="Wrong code. You have 2 tries left." />
    </Example>
    <Example
      name="Tabs"
      when="Parts of one screen. isScrollable moves sideways, when more than three or four are needed."
    >
      <TabsExample />
      <TabsExample isScrollable />
    </Example>
    <Example name="RadioCard" when="One of a few choices, below one another.">
      <RadioCard title="Last month" isChosen onPress={doNothing} />
      <RadioCard title="July to September" text="Not yet reckoned" isChosen={false} disabled />
    </Example>
    <Example name="NudgeBlock" when="Something worth knowing, or one of a few ways on.">
      <NudgeBlock icon="info" title="Report" body="Every movement of the year" onPress={doNothing} />
    </Example>
    <Example name="MoneyText" when="A balance of the player: never ₹0 because it is not known.">
      <MoneyText balance="totalBalance" type={fontType.BC_20} />
    </Example>
    <Example name="Shimmer" when="Stands where content will appear, in its shape.">
      <Shimmer height={56} width="100%" style={styles.shimmer} />
    </Example>
    <Example name="MatchListLoader" when="The same for a list of cards.">
      <MatchListLoader items={2} customHeight={normalize(56)} />
    </Example>
    <Example name="InfoTooltip" when="Explains a word, once it is tapped.">
      <InfoTooltip title="Bonus" info="Pays a part of an entry fee." tint={THEME.text} />
    </Example>
    <Example name="Loader" when="Only where nothing may be touched meanwhile.">
      <View style={styles.loading}>
        <Loader isLoading />
      </View>
    </Example>
    {/* `ErrorView`, for a fault of the server and for a missing connection. */}
    <Example
      name="Trouble"
      when="In place of what could not be loaded. It knows by itself whether there is a connection."
    >
      <ScreenFrame>
        <ErrorView isOffline={false} onRetry={doNothing} />
      </ScreenFrame>
      <ScreenFrame>
        <ErrorView isOffline onRetry={doNothing} />
      </ScreenFrame>
    </Example>
    <Example name="WebContent" when="A page of the web site as a part of a screen.">
      <ScreenFrame>
        <WebContent url="/faqs" title="FAQs" />
      </ScreenFrame>
    </Example>
  </>
);

/** Limits the height of components that otherwise fill the whole screen. */
const ScreenFrame = ({ children }: { children: ReactNode }) => <View style={styles.screenFrame}>{children}</View>;

/**
 * One button in each of its states, drawn twice by the catalogue: on the dark page, where
 * `onWhite` is undefined, and on a white panel. A new state added here appears on both
 * backgrounds.
 */
const Buttons = ({ onWhite }: { onWhite?: boolean }) => (
  <>
    <MainButton title="Continue" onPress={doNothing} onWhite={onWhite} />
    <MainButton title="Busy" isBusy onPress={doNothing} onWhite={onWhite} />
    <MainButton title="Disabled" disabled onPress={doNothing} onWhite={onWhite} />
    <MainButton title="Not now" isQuiet onPress={doNothing} onWhite={onWhite} />
    <MainButton title="Quiet and disabled" isQuiet disabled onPress={doNothing} onWhite={onWhite} />
  </>
);

function Colours() {
  // `onWhite` is a nested group of colours and not a colour, so it is taken out and shown on its
  // own panel. Left among the others, it would reach `Swatches` as an object and be painted as
  // "[object Object]", which is no colour.
  const { onWhite, ...onDark } = THEME;
  return (
    <>
      <Swatches colours={onDark} text={THEME.text} />
      <View style={styles.white}>
        <Swatches colours={onWhite} text={onWhite.text} />
      </View>
    </>
  );
}

/**
 * Draws a sample and a name for each entry. A value is one colour or a list of them, and wrapping
 * it before `flat()` lets both take the same path: 'red' becomes ['red'] and gives 'red', while
 * ['red', 'blue'] becomes [['red', 'blue']], then ['red', 'blue'], and also gives 'red'. A list is
 * thus represented by its first colour only. `text` is passed in because the names must be
 * readable on either background.
 */
const Swatches = ({ colours, text }: { colours: Record<string, string | readonly string[]>; text: string }) => (
  <View style={styles.swatches}>
    {Object.entries(colours).map(([name, colour]) => (
      <View key={name} style={styles.swatch}>
        <View style={[styles.paint, { backgroundColor: String([colour].flat()[0]) }]} />
        <TXText type={fontType.BC_10} color={text}>
          {name}
        </TXText>
      </View>
    ))}
  </View>
);

/**
 * The title doubles as the key, so titles must differ from one another, also from those in
 * `MORE_TABS`.
 */
const TABS = ['All', 'Won', 'Lost'].map((title) => ({ key: title, title }));
const MORE_TABS = ['Cancelled', 'Tournaments', 'Free games'].map((title) => ({ key: title, title }));

/**
 * `shown` holds a key and starts as 'All', which has to remain the key of a tab in `TABS`. With
 * `isScrollable` there are six tabs instead of three, enough to need moving sideways on a narrow
 * screen.
 */
function TabsExample({ isScrollable }: { isScrollable?: boolean }) {
  const [shown, show] = useState('All');
  return (
    <Tabs
      tabs={isScrollable ? [...TABS, ...MORE_TABS] : TABS}
      shown={shown}
      onShow={show}
      isScrollable={isScrollable}
    />
  );
}

/**
 * Unlike the popups in `SpecialControls`, `Sheet` stays mounted and is told through `isOpen`
 * whether to show.
 */
function SheetExample() {
  const [isOpen, setIsOpen] = useState(false);
  // Shared by dismissal and by both buttons, since none of them has anything else to do here.
  const close = () => setIsOpen(false);
  return (
    <>
      <MainButton title="Open the sheet" isQuiet onPress={() => setIsOpen(true)} />
      <Sheet
        isOpen={isOpen}
        onClose={close}
        picture="lock"
        title="One withdrawal a day"
        text="You have made today's withdrawal. The next one is possible after midnight."
        main={{ title: 'Okay', onPress: close }}
        second={{ title: 'How it works', onPress: close }}
      />
    </>
  );
}

/**
 * Named because two places must agree on it: the first entry of the filter and the initial choice
 * in `DropdownExample`. It can't be replaced by 0 or by a test for a falsy value, as 0 is the
 * value of 'Battles'.
 */
const ALL_GAMES = 50;
/** The filter of the game history. The values are what the server expects. */
const GAME_FILTERS = [
  { label: 'All', value: ALL_GAMES },
  { label: 'Battles', value: 0 },
  { label: 'Tournaments', value: 1 },
];

/**
 * `DropdownFilter` is given both its choice and its open state from here, so each needs its setter
 * passed along.
 */
function DropdownExample() {
  const [isOpen, setOpen] = useState(false);
  const [chosen, choose] = useState(ALL_GAMES);
  return (
    <DropdownFilter
      label="Games"
      dropdownItems={GAME_FILTERS}
      selectedValue={chosen}
      onChangeValue={choose}
      isOpen={isOpen}
      setOpen={setOpen}
    />
  );
}

function DateExample() {
  const [isOpen, setIsOpen] = useState(false);
  // Months count from zero, so this is 28 February 1994 in local time. It lies between the
  // earliest day below, 1 January 1924, and the latest, which is the present moment at each
  // render.
  const [date, setDate] = useState(new Date(1994, 1, 28));
  return (
    <>
      <MainButton title={modifyToFormat(date, 'D MMM YYYY')} isQuiet onPress={() => setIsOpen(true)} />
      <DateSheet
        isOpen={isOpen}
        title="Select a day"
        date={date}
        earliest={new Date(1924, 0, 1)}
        latest={new Date()}
        onSave={setDate}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}

/**
 * Limit handed to `scalePicture` along with the picked file.
 */
const MAX_SIDE_PIXELS = 600;

function ScaledPicture() {
  const [file, setFile] = useState<PickedFile>();
  const pick = async () => {
    // What the picture is for: "gallery" means this page, not the photos on the phone.
    const picked = await pickImage('library', 'gallery');
    // Any other state, such as a choice that was called off, leaves the previous picture in place.
    // The file is stored only after scaling, so the preview and the size below describe the scaled
    // picture and not the one picked.
    if (picked.state === 'picked') setFile(await scalePicture(picked.file, MAX_SIDE_PIXELS));
  };
  // Nothing but the button shows until there is a file. The size is rounded up to whole units of
  // 1024 bytes: 150,000 bytes are 146.5 and read as 147 KB, and even a single byte reads as 1 KB.
  return (
    <>
      <MainButton title="Choose a picture" isQuiet onPress={() => void pick()} />
      {file && <Image source={{ uri: file.uri }} resizeMode="contain" style={styles.picked} />}
      {file && <TXText type={fontType.BC_12}>{`${file.name}, ${Math.ceil(file.sizeBytes / 1024)} KB`}</TXText>}
    </>
  );
}

/**
 * `picked` needs its height because React Native can't take the size of an image from its `uri`.
 * `screenFrame` has a fixed height for content that would otherwise have none to fill, and hides
 * the overflow so that the content is cut at the rounded corners.
 */
const styles = StyleSheet.create({
  picked: { height: 200 },
  white: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(20), gap: 12, padding: 16 },
  screenFrame: {
    borderColor: THEME.line,
    borderRadius: normalize(20),
    borderWidth: 1,
    height: 420,
    overflow: 'hidden',
  },
  card: { backgroundColor: THEME.card, borderRadius: normalize(20), gap: 12, padding: normalize(16) },
  line: { backgroundColor: THEME.line, height: 1 },
  shimmer: { borderRadius: normalize(14) },
  loading: { height: 80 },
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  swatch: { gap: 4, width: 96 },
  paint: { borderColor: THEME.line, borderRadius: 8, borderWidth: 1, height: 32 },
});
