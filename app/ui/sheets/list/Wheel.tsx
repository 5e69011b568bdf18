import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useContext, useEffect, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { Gesture, GestureDetector, ScrollView } from 'react-native-gesture-handler';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity } from '@/common/theme/colorUtils';
import { useTitleID } from '@/ui/screen/Cover';
import type { KeyPress } from '@/ui/slider/moveByKey';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { DarkGround } from '@/ui/text/DarkGround';

const { dark, gray12, lightGray4, white } = colorTable.colors;

const ROW_HEIGHT = 36;
const WHEEL_HEIGHT = 216;
const ABOVE = (WHEEL_HEIGHT - ROW_HEIGHT) / 2;

/** How many rows each key turns the wheel. */
const keys: Record<string, number | undefined> = {
  ArrowDown: 1,
  ArrowUp: -1,
  PageDown: 5,
  PageUp: -5,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

type FocusMove = { target: unknown; currentTarget: { focus: () => void } };

export type WheelRow = { label: string };

type Props = {
  /** What the user selects, if there is no title above the wheel. */
  name?: string;
  rows: readonly WheelRow[];
  /** The index of the selected row, which is in the middle. */
  index?: number;
  /**
   * Called for each row that passes the middle while the wheel turns. So the parent always knows the visible value, even if
   * the user saves before the wheel stops.
   */
  onChange: (index: number) => void;
};

/**
 * A wheel of rows. The user turns it until the right row is in the middle. For screen readers and the keyboard the wheel is a
 * single control with a value, like the native wheels, because it may have hundreds of rows. A single row is shown as a plain
 * text.
 */
export const Wheel = ({ name, rows, index = 0, onChange }: Props) => {
  const scroll = useRef<ScrollView>(null);
  const current = useRef(index);
  // The rows that were passed to `onChange`. While the wheel turns, the parent passes them back as `index` with a delay. These
  // old values must not turn the wheel back.
  const reported = useRef(new Set<number>());
  const isDark = useContext(DarkGround);
  const background = isDark ? dark : white;

  const turn = useCallback((to: number) => scroll.current?.scrollTo({ y: to * ROW_HEIGHT, animated: false }), []);
  useEffect(() => {
    if (index === current.current) reported.current.clear();
    else if (!reported.current.has(index)) {
      current.current = index;
      turn(index);
    }
  }, [index, turn]);

  const choose = (row: number) => {
    const next = Math.max(Math.min(row, rows.length - 1), 0);
    if (next === current.current) return;
    current.current = next;
    reported.current.add(next);
    onChange(next);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    choose(Math.round(nativeEvent.contentOffset.y / ROW_HEIGHT));
  /**
   * Turns the wheel without an animation. During an animation, a user who quickly presses "Save" would save one of the rows in
   * between.
   */
  const turnBy = (rowCount: number) => {
    choose(current.current + rowCount);
    turn(current.current);
  };
  const keyboard: object = {
    tabIndex: 0,
    onKeyDown: (event: KeyPress) => {
      const rowCount = keys[event.key];
      if (!rowCount) return;
      event.preventDefault();
      turnBy(rowCount);
    },
    // A click gives the focus to the scroll view inside the wheel. Move it to the wheel itself, which handles the keys.
    onFocus: ({ target, currentTarget }: FocusMove) => target !== currentTarget && currentTarget.focus(),
  };
  const titleID = useTitleID();
  const hasChoice = rows.length > 1;
  const control: ViewProps = {
    ...keyboard,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    accessible: true,
    'aria-label': name,
    'aria-labelledby': name ? undefined : titleID,
    'aria-valuemax': rows.length - 1,
    'aria-valuemin': 0,
    'aria-valuenow': index,
    'aria-valuetext': rows[index]?.label,
    onAccessibilityAction: ({ nativeEvent }) => turnBy(nativeEvent.actionName === 'increment' ? 1 : -1),
    role: 'slider',
  };
  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd(({ y }) => turnBy(Math.round((y - WHEEL_HEIGHT / 2) / ROW_HEIGHT)));

  return (
    <GestureDetector gesture={tap} touchAction="pan-y">
      <View {...(hasChoice && control)} style={styles.wheel}>
        <View style={[styles.middle, { backgroundColor: isDark ? gray12 : lightGray4 }]} />
        {/* Hidden from screen readers. For a wheel without a name they would read all its rows. */}
        <View aria-hidden={hasChoice} style={styles.rowsInSight}>
          <ScrollView
            ref={scroll}
            contentContainerStyle={styles.rows}
            decelerationRate="fast"
            nestedScrollEnabled
            onLayout={() => turn(current.current)}
            onScroll={onScroll}
            pagingEnabled
            scrollEventThrottle={16}
            showsVerticalScrollIndicator={false}
            snapToInterval={ROW_HEIGHT}
            style={styles.scroll}
            // The Tab key must stop only at the wheel itself, not at the scroll view inside it.
            tabIndex={-1}
          >
            {rows.map(({ label }, row) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two rows may have the same text.
              <View key={row} style={styles.row}>
                <AnimatedLabel numberOfLines={1} style={[styles.label, { color: isDark ? white : dark }]}>
                  {label}
                </AnimatedLabel>
              </View>
            ))}
          </ScrollView>
        </View>
        {(['top', 'bottom'] as const).map((edge) => (
          <LinearGradient
            key={edge}
            colors={[background, changeOpacity(background, 0)]}
            end={{ x: 0, y: edge === 'top' ? 1 : 0 }}
            pointerEvents="none"
            start={{ x: 0, y: edge === 'top' ? 0 : 1 }}
            style={[styles.fade, { [edge]: 0 }]}
          />
        ))}
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  wheel: { height: WHEEL_HEIGHT },
  rowsInSight: { flex: 1 },
  middle: { position: 'absolute', top: ABOVE, left: 0, right: 0, height: ROW_HEIGHT },
  // Makes the wheel stop with a row in its middle. In browsers the rows would otherwise stop at the top edge.
  scroll: { flex: 1, scrollPaddingTop: ABOVE } as ViewStyle,
  rows: { paddingVertical: ABOVE },
  row: { height: ROW_HEIGHT, justifyContent: 'center', paddingHorizontal: 8 },
  label: { fontSize: 21, textAlign: 'center' },
  fade: { position: 'absolute', left: 0, right: 0, height: ABOVE },
});
