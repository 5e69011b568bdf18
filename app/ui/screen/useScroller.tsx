import { createContext, type Dispatch, type ReactNode, type SetStateAction, use, useContext, useMemo } from 'react';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useKeyboardDismissal } from '@/ui/screen/keyboardDismissal';
import { column } from '@/ui/screen/screenSize';
import { noteScroll } from '@/ui/screen/scrolling';

/**
 * The height at the bottom of a screen that the system's buttons and floating buttons cover. The frame of the screen sets it.
 */
export const FloatingRoom = createContext(0);
/** True inside the scrolling content of a screen. */
export const IsScrolled = createContext(false);
/**
 * Sets how many `Foot` components a screen has. `undefined` in a main tab, which needs no space for the system's buttons,
 * because it ends above them.
 */
export const Feet = createContext<Dispatch<SetStateAction<number>> | undefined>(() => undefined);

type Given = ScrollViewProps & {
  inverted?: boolean | null;
  /** The list has no rows that a floating button could cover. */
  isEmpty?: boolean;
};

/** The largest space between the end of the content and the covered area. */
const GAP = 16;
const roomOf = (style: ScrollViewProps['contentContainerStyle']) => {
  const { paddingBottom, paddingVertical, padding } = StyleSheet.flatten(style) ?? {};
  return Number(paddingBottom ?? paddingVertical ?? padding ?? 0) || 0;
};

/** Returns the props that all scrolling components of a screen share: see `ScrollView`. */
export const useScroller = ({ horizontal, inverted, isEmpty, contentContainerStyle, ...given }: Given) => {
  const { keyboardDismissMode, onTouchStart, onTouchEnd, onScroll, keyboardShouldPersistTaps = 'handled' } = given;
  const dismissal = useKeyboardDismissal({ keyboardDismissMode, onTouchStart, onTouchEnd, onScroll });
  // Lets the first tap press a button even if the keyboard is open. By default, that tap would only close the keyboard on
  // phones.
  const common = { ...dismissal, keyboardShouldPersistTaps };
  const room = useContext(FloatingRoom);
  // Only an empty list reads the insets. They change on Android whenever the keyboard opens, and a list with rows would render
  // all of them again.
  const bars = isEmpty ? (use(SafeAreaInsetsContext)?.bottom ?? 0) : room;
  const covered = inverted ? 0 : Math.min(room, bars);
  const content = useMemo(() => {
    const style = [column, contentContainerStyle];
    const own = roomOf(contentContainerStyle);
    const end = covered + Math.min(own, GAP);
    return end > own ? [...style, { paddingBottom: end }] : style;
  }, [contentContainerStyle, covered]);
  if (horizontal) return { ...common, contentContainerStyle };
  const follow: ScrollViewProps['onScroll'] = (event) => {
    noteScroll();
    dismissal.onScroll?.(event);
  };
  return { ...common, contentContainerStyle: content, onScroll: follow };
};

/**
 * Wraps a scrolling component. Tells the vertical lists inside it to leave no space for floating buttons, because they don't
 * end at the bottom of the screen.
 */
export const Scroller = ({ horizontal, children }: { horizontal?: boolean | null; children: ReactNode }) =>
  horizontal ? (
    children
  ) : (
    <FloatingRoom value={0}>
      <IsScrolled value>{children}</IsScrolled>
    </FloatingRoom>
  );
