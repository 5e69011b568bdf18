import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { colorTable } from '@/common/theme/colorTable';
import { ignoreClick } from '@/ui/list/ignoreClick';
import { forgetOpenRow, rememberOpenRow } from '@/ui/list/openRow';
import { EDGE } from '@/ui/screen/edge';

type Props = {
  /** What a swipe to the left reveals, such as a `SwipeButton`. Without it the row stays where it is. */
  actions?: ReactNode;
  onOpen?: () => void;
  onClose?: () => void;
  children: ReactNode;
  ref?: Ref<SwipeableMethods>;
};

/** A row that is swiped, or dragged with a mouse, to reveal what can be done with it. */
export const SwipeableRow = ({ actions, onOpen, onClose, children, ref }: Props) => {
  const row = useRef<SwipeableMethods>(null);
  useImperativeHandle(ref, () => row.current as SwipeableMethods);

  return (
    <Swipeable
      childrenContainerStyle={styles.row}
      enabled={!!actions}
      enableTrackpadTwoFingerGesture
      hitSlop={{ left: -EDGE }}
      onSwipeableClose={onClose}
      onSwipeableCloseStartDrag={ignoreClick}
      onSwipeableOpen={onOpen}
      onSwipeableOpenStartDrag={ignoreClick}
      onSwipeableWillClose={() => forgetOpenRow(row)}
      onSwipeableWillOpen={() => rememberOpenRow(row)}
      overshootRight={false}
      ref={row}
      renderRightActions={() => (
        // Whoever comes by keyboard sees what has the focus.
        <View onBlur={() => row.current?.close()} onFocus={() => row.current?.openRight()} style={styles.actions}>
          {actions}
        </View>
      )}
    >
      {children}
    </Swipeable>
  );
};

const styles = StyleSheet.create({
  // A row that is dimmed, since it is pressed, doesn't let what lies behind it show through.
  row: { backgroundColor: colorTable.colors.white },
  actions: { flexDirection: 'row' },
});
