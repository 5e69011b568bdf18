/*
 * Shows a row of buttons for trying out the hints. A press measures the button and requests a hint
 * that points at it, through the same `showGuide` call that screens use.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideName } from '@/ui/guide/types/guide';
import {
  GUIDE_ADD_MEAL,
  GUIDE_GRAPH,
  GUIDE_GROCERY_LIST_BUTTON,
  GUIDE_SWAP_MEAL,
  GUIDE_TIMELINE_FIRST_ENTER,
  GUIDE_TRAINER_SESSION,
} from '@/ui/guide/types/names';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const Asking = ({ name, text }: { name: GuideName; text: string }) => {
  const button = useRef<View>(null);
  // Measures at the time of the press, so the position is right even after scrolling. The request
  // is sent from the callback, once the layout is known.
  const ask = () => measurePlace(button.current, (triggerLayout) => showGuide({ name, config: { triggerLayout } }));
  // `collapsable={false}` keeps the native view on Android, where a view that only groups others
  // may be removed and could then not be measured.
  return (
    <View collapsable={false} ref={button}>
      <StyledButton onPress={ask} text={text} />
    </View>
  );
};

/**
 * The requests carry only a position, so the first of the three steps appears without an icon
 * here.
 */
const Hints = () => (
  <View style={styles.row}>
    <Asking name={GUIDE_ADD_MEAL} text="Below" />
    <Asking name={GUIDE_TIMELINE_FIRST_ENTER} text="Where there is room" />
    <Asking name={GUIDE_TRAINER_SESSION} text="Three steps" />
    <Asking name={GUIDE_GROCERY_LIST_BUTTON} text="A long one" />
    <Asking name={GUIDE_SWAP_MEAL} text="Swipe" />
    <Asking name={GUIDE_GRAPH} text="Without a marker" />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 16, paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [{ title: 'Hints, each shown once', Component: Hints }];
