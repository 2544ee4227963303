import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { Sheet } from '@/platform/ui/Sheet';
import { Trouble } from '@/platform/ui/Trouble';
import { Example } from './Example';

const nothing = () => {};

/** What the platform's screens are drawn with. */
export const PlatformControls = () => (
  <View style={styles.list}>
    <Example name="THEME" when="Every colour of a new screen, by the job that it does.">
      <Colours />
    </Example>
    <Example name="MainButton" when="The one thing that a view is for; isQuiet for the second choice.">
      <Buttons />
      <View style={styles.white}>
        <Buttons onWhite />
      </View>
    </Example>
    <Example
      name="Screen"
      when="Every whole screen: header, content that scrolls, a footer that stays above the keyboard."
    >
      <Phone>
        <Screen title="Wallet" onBack={nothing} footer={<MainButton title="Add cash" onPress={nothing} />}>
          <View style={styles.card}>
            <TXText type={fontType.BC_14}>A card</TXText>
            <View style={styles.line} />
            <TXText type={fontType.BC_13} color={THEME.supportingText}>
              explains itself
            </TXText>
          </View>
        </Screen>
      </Phone>
    </Example>
    <Example name="Sheet" when="Every question and notice over a screen.">
      <SheetExample />
    </Example>
    <Example
      name="Trouble"
      when="In place of what could not be loaded; it tells a lost connection from a failure of ours."
    >
      <Phone>
        <Trouble onRetry={nothing} />
      </Phone>
      <Phone>
        <Trouble isOffline onRetry={nothing} />
      </Phone>
    </Example>
  </View>
);

const Phone = ({ children }: { children: ReactNode }) => <View style={styles.phone}>{children}</View>;

const Buttons = ({ onWhite }: { onWhite?: boolean }) => (
  <>
    <MainButton title="Continue" onPress={nothing} onWhite={onWhite} />
    <MainButton title="Busy" isBusy onPress={nothing} onWhite={onWhite} />
    <MainButton title="Disabled" disabled onPress={nothing} onWhite={onWhite} />
    <MainButton title="Not now" isQuiet onPress={nothing} onWhite={onWhite} />
    <MainButton title="Quiet and disabled" isQuiet disabled onPress={nothing} onWhite={onWhite} />
  </>
);

function Colours() {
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

function SheetExample() {
  const [isOpen, setIsOpen] = useState(false);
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

const styles = StyleSheet.create({
  list: { gap: 32 },
  white: { backgroundColor: 'white', borderRadius: normalize(20), gap: 12, padding: 16 },
  phone: { borderColor: THEME.line, borderRadius: normalize(20), borderWidth: 1, height: 420, overflow: 'hidden' },
  card: { backgroundColor: THEME.card, borderRadius: normalize(20), gap: 12, padding: normalize(16) },
  line: { backgroundColor: THEME.line, height: 1 },
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  swatch: { gap: 4, width: 96 },
  paint: { borderColor: THEME.line, borderRadius: 8, borderWidth: 1, height: 32 },
});
