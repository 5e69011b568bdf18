/*
 * Shows a demo in which a link button opens a notice and a tap beside its text closes it again.
 * `isOpen` decides whether the notice is mounted at all, and the `hide` passed to it sets that
 * state back to false.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { OverlayWrap } from '@/ui/dialogs/overlay/OverlayWrap';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

const Notice = OverlayWrap(() => (
  <View style={styles.notice}>
    <P style={styles.text}>Tap beside this text to close it</P>
  </View>
));

const Overlay = () => {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.entry}>
      <LinkButton onPress={() => setOpen(true)} text="Open the overlay" />
      {isOpen && <Notice animationType="fade" hide={() => setOpen(false)} />}
    </View>
  );
};

/**
 * `notice` fills the space it gets, so it needs `pointerEvents: 'none'` to let taps through to
 * what lies behind it.
 */
const styles = StyleSheet.create({
  entry: { alignItems: 'flex-start', paddingHorizontal: 16 },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  text: { color: colorTable.colors.white },
});

export const entries: CatalogueEntry[] = [{ title: 'Overlay', Component: Overlay }];
