/*
 * Shows a row of payment apps as tabs and, below it, a picture for the selected one. The only
 * state is the selected entry of `APPS`: pressing a tab replaces it, which updates the highlighted
 * tab, the picture and its alternative text together. The parent decides when the sheet
 * disappears, as the main button and the sheet's own closing both call `onClose`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { s3Url } from '@/platform/core/utils/urls';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';

/**
 * The order here is the order of the tabs, and the first entry is selected at the start. Each
 * `name` must be unique, as it is also the React key.
 */
const APPS = [
  { name: 'Google Pay', icon: 'gpay_new_upi.png', howToFind: 'find_gpay_upi.webp' },
  { name: 'PhonePe', icon: 'phonepe_new_upi.png', howToFind: 'find_phonepe_upi.webp' },
  { name: 'Paytm', icon: 'paytm_new_upi.png', howToFind: 'find_paytm_upi.webp' },
] as const;

/**
 * Adds no slash after the base address, so `s3Url()` has to end with one.
 */
const picture = (file: string) => ({ uri: `${s3Url()}appImages/${file}` });

/** A help sheet for players who don't know their UPI ID: shows where common payment apps display it. */
export function HowToFindUpi({ onClose }: { onClose: () => void }) {
  // The type must be given: from `APPS[0]` alone, TypeScript would infer just the Google Pay
  // entry, and `choose(app)` would not compile for the others.
  const [chosen, choose] = useState<(typeof APPS)[number]>(APPS[0]);
  return (
    <Sheet main={{ title: 'Understood', onPress: onClose }} onClose={onClose}>
      <View role="tablist" style={styles.apps}>
        {APPS.map((app) => {
          // Comparing by identity works because the state holds the entries of `APPS` themselves,
          // not copies.
          const isChosen = app === chosen;
          return (
            <OpacitySurface
              key={app.name}
              role="tab"
              aria-selected={isChosen}
              onPress={() => choose(app)}
              style={[styles.app, isChosen && styles.chosen]}
            >
              <Image aria-hidden source={picture(app.icon)} style={styles.icon} />
              <TXText
                type={fontType.BC_12}
                weight={isChosen ? FONTS.medium : FONTS.regular}
                color={isChosen ? THEME.text : THEME.supportingText}
                numberOfLines={1}
              >
                {app.name}
              </TXText>
            </OpacitySurface>
          );
        })}
      </View>
      <Image
        alt={`Where ${chosen.name} shows your UPI ID`}
        source={picture(chosen.howToFind)}
        resizeMode="contain"
        style={styles.picture}
      />
    </Sheet>
  );
}

/**
 * The large picture has a fixed height, and `contain` fits it in whole, whatever its proportions,
 * leaving empty space where they differ.
 */
const styles = StyleSheet.create({
  apps: { flexDirection: 'row', gap: normalize(8) },
  app: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(10),
    borderWidth: 1,
    flexDirection: 'row',
    flexGrow: 1,
    gap: normalize(4),
    justifyContent: 'center',
    minHeight: normalize(48),
    paddingHorizontal: normalize(8),
  },
  chosen: { backgroundColor: THEME.raised, borderColor: THEME.accent },
  icon: { borderRadius: normalize(4), height: normalize(16), width: normalize(16) },
  picture: { borderRadius: normalize(12), height: normalize(360), width: '100%' },
});
