import { createContext, type Dispatch, type ReactNode, type SetStateAction, use, useContext, useMemo } from 'react';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useKeyboardDismissal } from '@/ui/screen/keyboardDismissal';
import { column } from '@/ui/screen/screenSize';
import { noteScroll } from '@/ui/screen/scrolling';

/** How much of a screen's lower end lies under the system's buttons, and those that float. The frame of the screen says it. */
export const FloatingRoom = createContext(0);
/** Does a screen's content scroll around this component? */
export const IsScrolled = createContext(false);
/** Counts each `Foot` of a screen. Nobody does in a main tab, which ends above the system's buttons. */
export const Feet = createContext<Dispatch<SetStateAction<number>> | undefined>(() => undefined);

type Given = ScrollViewProps & {
  inverted?: boolean | null;
  /** There is no row that something could float over. */
  isEmpty?: boolean;
};

/** Between the end of a content that leaves some room there, and what covers the screen's. */
const GAP = 16;
const roomOf = (style: ScrollViewProps['contentContainerStyle']) => {
  const { paddingBottom, paddingVertical, padding } = StyleSheet.flatten(style) ?? {};
  return Number(paddingBottom ?? paddingVertical ?? padding ?? 0) || 0;
};

/** What all that scrolls a screen's content has in common: see `ScrollView`. */
export const useScroller = ({ horizontal, inverted, isEmpty, contentContainerStyle, ...given }: Given) => {
  const { keyboardDismissMode, onTouchStart, onTouchEnd, onScroll, keyboardShouldPersistTaps = 'handled' } = given;
  const dismissal = useKeyboardDismissal({ keyboardDismissMode, onTouchStart, onTouchEnd, onScroll });
  // By itself a phone takes the first tap for putting the keyboard away, and a button beside a field needs two.
  const common = { ...dismissal, keyboardShouldPersistTaps };
  const room = useContext(FloatingRoom);
  // Android's keyboard changes them for all screens, and a list with rows would be drawn again with each of its rows.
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

/** Around a scroller. What scrolls up and down within it has its end elsewhere than the screen. */
export const Scroller = ({ horizontal, children }: { horizontal?: boolean | null; children: ReactNode }) =>
  horizontal ? (
    children
  ) : (
    <FloatingRoom value={0}>
      <IsScrolled value>{children}</IsScrolled>
    </FloatingRoom>
  );
