import { createContext, use } from 'react';
import { type AccessibilityActionEvent, Image, StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { draggableSectionListImages } from '@/ui/draggableSectionList/images';

type Mover = {
  /** The finger carries the row from here. */
  pickUp: () => void;
  /** For those who can't drag. */
  moveBy: (places: number) => void;
};
/** Moves the row that is drawn inside. The list changes it all the time, and only the handle has to follow. */
export const RowMover = createContext<Mover>({ pickUp: () => undefined, moveBy: () => undefined });

const texts = strings.workoutBuilder;
const places: Record<string, number | undefined> = { ArrowUp: -1, ArrowDown: 1 };
const actions = [
  { name: 'ArrowUp', label: texts.moveUp },
  { name: 'ArrowDown', label: texts.moveDown },
];

type KeyPress = { key: string; target: { focus: () => void }; preventDefault: () => void };

/** The arrow keys of a browser. */
const withKeys = (moveBy: Mover['moveBy']): object => ({
  onKeyDown: (event: KeyPress) => {
    const count = places[event.key];
    if (!count) return;
    event.preventDefault();
    moveBy(count);
    // The row may lose the focus on its way.
    requestAnimationFrame(() => event.target.focus());
  },
});

export const DragHandle = ({ name }: { name: string }) => {
  const { pickUp, moveBy } = use(RowMover);
  return (
    <View {...withKeys(moveBy)}>
      <Touchable
        accessibilityActions={actions}
        accessibilityLabel={texts.move(name)}
        delayPressIn={0}
        hitSlop={4}
        onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
          moveBy(places[nativeEvent.actionName] ?? 0)
        }
        onPressIn={pickUp}
        style={styles.handle}
      >
        <Image source={draggableSectionListImages.menu} />
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  handle: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, marginRight: -8 },
});
