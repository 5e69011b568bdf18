import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { colorTable } from '@/common/theme/colorTable';
import { useScreenReader } from '@/platform/screenReader/useScreenReader';
import { ignoreClick } from '@/ui/list/ignoreClick';
import { forgetOpenRow, rememberOpenRow } from '@/ui/list/openRow';
import { EDGE } from '@/ui/screen/edge';

type Props = {
  /**
   * The buttons behind the row, such as a `SwipeButton`, which a swipe to the left reveals. Without them the row can't move.
   */
  actions?: ReactNode;
  onOpen?: () => void;
  onClose?: () => void;
  children: ReactNode;
  ref?: Ref<SwipeableMethods>;
};

/** A row that the user swipes, or drags with a mouse, to reveal its buttons. */
export const SwipeableRow = ({ actions, onOpen, onClose, children, ref }: Props) => {
  const row = useRef<SwipeableMethods>(null);
  useImperativeHandle(ref, () => row.current as SwipeableMethods);

  // On phones, a screen reader skips buttons that are hidden behind the row, and uses swipes itself. So the buttons are beside
  // the row then.
  if (useScreenReader()) {
    return (
      <View style={styles.actions}>
        <View style={[styles.row, styles.besideActions]}>{children}</View>
        {actions}
      </View>
    );
  }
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
        // If a hidden button gets the keyboard focus, the row opens, so that the user can see the button.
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
  // Hides the buttons behind the row. Without this background they would be visible through the row.
  row: { backgroundColor: colorTable.colors.white },
  actions: { flexDirection: 'row' },
  besideActions: { flex: 1 },
});
