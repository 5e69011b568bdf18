/*
 * Provides catalogue entries for the confirmation tiles and the splash screen. The first entry
 * renders tiles directly, while the second sends requests through `infoBlock`, so its tiles appear
 * in a mounted `AppOverlay` and not within the entry.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { InfoBox } from '@/ui/dialogs/app/InfoBox';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { SystemSplash } from '@/ui/dialogs/app/SystemSplash';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

/**
 * Shows one tile for each entry of `kinds`, the default look, a text long enough to test wrapping,
 * and a tile without any text.
 */
const Tiles = () => (
  <View style={styles.row}>
    <InfoBox text="Saved" />
    <InfoBox text="Sent" type="SENT" />
    <InfoBox text="Moved" type="CALENDAR" />
    <InfoBox text="Microphone on" type="MIC_ON" />
    <InfoBox text="Microphone off" type="MIC_OFF" />
    <InfoBox text="Payment failed" type="ERROR" />
    <InfoBox text="Membership account set" />
    <InfoBox />
  </View>
);

const Confirmations = () => (
  <View style={styles.choices}>
    <LinkButton onPress={infoBlock.showSavedBlock} text="Saved" />
    <LinkButton onPress={() => infoBlock.showSleepAddedBlock(7)} text="Sleep added" />
    <LinkButton onPress={infoBlock.showErrorBlock} text="Error" />
  </View>
);

/**
 * `SystemSplash` fills its parent with `flex: 1`, so it needs this frame of 320 by 260 to have a
 * size within the catalogue.
 */
const Splash = () => (
  <View style={styles.app}>
    <SystemSplash />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, paddingHorizontal: 16 },
  app: { width: 320, height: 260, marginLeft: 16, borderWidth: 1, borderColor: colorTable.colors.lightGrayBorder },
  choices: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Confirmation tiles', Component: Tiles },
  { title: 'Confirmations over the app', Component: Confirmations },
  { title: 'System splash', Component: Splash },
];
