import { use, useMemo, useRef } from 'react';
import { type AccessibilityActionEvent, Image, type StyleProp, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { draggableSectionListImages } from '@/ui/list/draggable/images';
import { DragContext } from '@/ui/list/draggable/ReorderCell';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

export type Mover = {
  /** Starts to drag the row. */
  pickUp: () => void;
  /** Moves the row without dragging, for keyboards and screen readers. */
  moveBy: (places: number) => void;
};

const texts = strings.workoutBuilder;
const places: Record<string, number | undefined> = { ArrowUp: -1, ArrowDown: 1 };
const actions = [
  { name: 'ArrowUp', label: texts.moveUp },
  { name: 'ArrowDown', label: texts.moveDown },
];

type KeyPress = { key: string; target: { focus: () => void }; preventDefault: () => void };

/** Returns props that let the arrow keys move a row in browsers. */
const withKeys = (moveBy: Mover['moveBy']): object => ({
  onKeyDown: (event: KeyPress) => {
    const count = places[event.key];
    if (!count) return;
    event.preventDefault();
    moveBy(count);
    // The handle may lose the focus when its row moves, so this gives the focus back.
    requestAnimationFrame(() => event.target.focus());
  },
});

type Props = Mover & {
  /** The name of the item in the row. */
  name: string;
  hitSlop?: number;
  style: StyleProp<ViewStyle>;
};

/**
 * Moves its row when the user drags it, presses an arrow key or uses a screen reader. A tap opens a menu with the same moves.
 */
export const DragHandle = ({ name, pickUp, moveBy, hitSlop, style }: Props) => {
  const touchedAt = useRef(0);
  const { isOnHandle } = use(DragContext);
  const touch = useMemo(
    () =>
      Gesture.Pan()
        .manualActivation(true)
        .onTouchesDown(() => isOnHandle?.set(true)),
    [isOnHandle],
  );
  const openMenu = buildActionSheet(
    [
      ...actions.map((action) => ({ option: action.label, action: () => moveBy(places[action.name] ?? 0) })),
      { option: strings.moreMenu.cancel },
    ],
    useActionSheet(),
  );
  return (
    <GestureDetector gesture={touch} touchAction="auto" userSelect="auto">
      <View {...withKeys(moveBy)} collapsable={false}>
        <Touchable
          accessibilityActions={actions}
          accessibilityLabel={texts.move(name)}
          delayPressIn={0}
          hitSlop={hitSlop}
          onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
            moveBy(places[nativeEvent.actionName] ?? 0)
          }
          // After a drag the finger may still be on the handle, which also counts as a press. So the menu opens only if the
          // finger hasn't moved.
          onPress={({ nativeEvent }) => Math.abs(nativeEvent.pageY - touchedAt.current) < 5 && openMenu()}
          onPressIn={({ nativeEvent }) => {
            touchedAt.current = nativeEvent.pageY;
            pickUp();
          }}
          style={style}
        >
          <Image source={draggableSectionListImages.menu} />
        </Touchable>
      </View>
    </GestureDetector>
  );
};
