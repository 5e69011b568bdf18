import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import { useKeyboardDismissal } from '@/ui/screen/keyboardDismissal';
import { column } from '@/ui/screen/screenSize';
import { noteScroll } from '@/ui/screen/scrolling';

/** How much of a screen's lower end lies under buttons that float over it. The frame of the screen says it. */
export const FloatingRoom = createContext(0);

type Given = ScrollViewProps & {
  inverted?: boolean | null;
  /** Nothing can be covered. */
  isEmpty?: boolean;
};

const roomOf = (style: ScrollViewProps['contentContainerStyle']) => {
  const { paddingBottom, paddingVertical, padding } = StyleSheet.flatten(style) ?? {};
  return Number(paddingBottom ?? paddingVertical ?? padding ?? 0) || 0;
};

/** What all that scrolls a screen's content has in common: see `ScrollView`. */
export const useScroller = ({ horizontal, inverted, isEmpty, contentContainerStyle, ...given }: Given) => {
  const { keyboardDismissMode, onTouchStart, onTouchEnd, onScroll } = given;
  const dismissal = useKeyboardDismissal({ keyboardDismissMode, onTouchStart, onTouchEnd, onScroll });
  const room = useContext(FloatingRoom);
  const covered = inverted || isEmpty ? 0 : room;
  const content = useMemo(() => {
    const style = [column, contentContainerStyle];
    return covered > roomOf(contentContainerStyle) ? [...style, { paddingBottom: covered }] : style;
  }, [contentContainerStyle, covered]);
  if (horizontal) return { ...dismissal, contentContainerStyle };
  const follow: ScrollViewProps['onScroll'] = (event) => {
    noteScroll();
    dismissal.onScroll?.(event);
  };
  return { ...dismissal, contentContainerStyle: content, onScroll: follow };
};

/** Around a scroller. What scrolls up and down within it has its end elsewhere than the screen. */
export const Scroller = ({ horizontal, children }: { horizontal?: boolean | null; children: ReactNode }) =>
  horizontal ? children : <FloatingRoom value={0}>{children}</FloatingRoom>;
