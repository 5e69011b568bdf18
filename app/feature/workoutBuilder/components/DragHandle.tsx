import { createContext, use } from 'react';
import { Image, StyleSheet } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { draggableSectionListImages } from '@/ui/draggableSectionList/images';

/** Picks up the row that is drawn inside. The list changes it all the time, and only the handle has to follow. */
export const RowDrag = createContext<() => void>(() => undefined);

export const DragHandle = ({ name }: { name: string }) => (
  <Touchable
    accessibilityLabel={strings.workoutBuilder.move(name)}
    delayPressIn={0}
    hitSlop={4}
    onPressIn={use(RowDrag)}
    style={styles.handle}
  >
    <Image source={draggableSectionListImages.menu} />
  </Touchable>
);

const styles = StyleSheet.create({
  handle: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, marginRight: -8 },
});
