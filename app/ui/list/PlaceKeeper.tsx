import { Children, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';

/** If the user is at most this far from the newest message, the chat scrolls to each new message. In points. */
export const CHAT_START = 20;

/** Keeps the first visible row in place when rows before it are added or change their height. */
const follow = (scroller: HTMLElement, hasHeader: boolean, isChat: boolean, inverted: boolean) => {
  const content = scroller.firstElementChild as HTMLElement;
  let places: [HTMLElement, number][] = [];
  /** The list has no height while another screen covers it. */
  const isHidden = () => !scroller.offsetHeight;
  const remember = () => {
    if (isHidden()) return;
    const fromStart = [...content.children] as HTMLElement[];
    if (inverted) fromStart.reverse();
    places = fromStart
      .slice(hasHeader ? 1 : 0)
      // Skips the empty elements with which the list fills the space of rows that aren't rendered.
      .filter((row) => row.firstElementChild && row.offsetTop + row.offsetHeight > scroller.scrollTop)
      .map((row) => [row, row.offsetTop]);
  };
  const restore = () => {
    if (isHidden()) return;
    const place = places.find(([row]) => row.isConnected);
    const shift = place && !(isChat && scroller.scrollTop <= CHAT_START) ? place[0].offsetTop - place[1] : 0;
    if (shift) {
      scroller.scrollTop += shift;
      remember();
      // Reports the new scroll position to the list at once. The browser would report it a moment later, and the list might
      // remove visible rows until then.
      scroller.dispatchEvent(new Event('scroll'));
    }
    remember();
  };

  scroller.style.overflowAnchor = 'none';
  // Rows may move while the user scrolls, and the observers below report that only after the scroll event. So check at each
  // scroll event, too.
  scroller.addEventListener('scroll', restore, { passive: true });
  const rows = new MutationObserver(restore);
  rows.observe(content, { childList: true });
  const size = new ResizeObserver(restore);
  size.observe(content);
  remember();
  return () => {
    scroller.removeEventListener('scroll', restore);
    rows.disconnect();
    size.disconnect();
  };
};

/**
 * How far each key scrolls up. The first number is a fraction of the visible height, the second one a fraction of the whole
 * list. Negative numbers scroll down.
 */
const keys: Record<string, [ofWindow: number, ofAll?: number]> = {
  ArrowUp: [0.1],
  ArrowDown: [-0.1],
  PageUp: [0.9],
  PageDown: [-0.9],
  Home: [0, 1],
  End: [0, -1],
};

/**
 * Handles keys such as "Page Down" in an inverted list, because the browser would scroll it in the wrong direction. If the row
 * with the focus is removed, the list itself gets the focus, so that the keys still work.
 */
const turnKeys = (scroller: HTMLElement) => {
  let focused: Element | undefined;
  const rows = new MutationObserver(() => {
    if (!focused || focused.isConnected) return;
    focused = undefined;
    if (document.activeElement === document.body) scroller.focus({ preventScroll: true });
  });
  rows.observe(scroller, { childList: true, subtree: true });
  const noteFocus = ({ target }: FocusEvent) => {
    focused = target as Element;
  };
  const scroll = (event: KeyboardEvent) => {
    const { key, shiftKey, defaultPrevented } = event;
    const target = event.target as Element;
    const isSpace = key === ' ' && target === scroller;
    const distance = isSpace ? keys[shiftKey ? 'PageUp' : 'PageDown'] : keys[key];
    if (!distance || defaultPrevented || target.matches('input, textarea, [contenteditable], [role=slider]')) return;
    event.preventDefault();
    const [ofWindow, ofAll = 0] = distance;
    scroller.scrollBy({ top: ofWindow * scroller.clientHeight + ofAll * scroller.scrollHeight, behavior: 'smooth' });
  };
  scroller.addEventListener('focusin', noteFocus);
  scroller.addEventListener('keydown', scroll);
  return () => {
    rows.disconnect();
    scroller.removeEventListener('focusin', noteFocus);
    scroller.removeEventListener('keydown', scroll);
  };
};

type Props = ScrollViewProps & { ref?: Ref<unknown>; inverted?: boolean; hasHeader: boolean; isChat: boolean };

/**
 * Browsers use this scroll view for lists to which rows are added at the start. It keeps the visible rows in place. An
 * inverted list, such as a chat, begins at the bottom. Its elements are in the order in which the user sees them, because
 * screen readers and the Tab key follow this order.
 */
export const PlaceKeeper = (props: Props) => {
  const { ref, hasHeader, isChat, inverted = false, children, contentContainerStyle, ...rest } = props;
  const scroller = useRef<ScrollView & HTMLElement>(null);
  useImperativeHandle(ref, () => scroller.current);
  useEffect(() => follow(scroller.current as HTMLElement, hasHeader, isChat, inverted), [hasHeader, inverted, isChat]);
  useEffect(() => (inverted ? turnKeys(scroller.current as HTMLElement) : undefined), [inverted]);
  return (
    <ScrollView
      {...rest}
      {...(inverted && { role: 'group', tabIndex: 0 })}
      contentContainerStyle={[contentContainerStyle, inverted && styles.upwards]}
      ref={scroller}
    >
      {inverted ? Children.toArray(children).reverse() : children}
    </ScrollView>
  );
};

const styles = StyleSheet.create({ upwards: { flexDirection: 'column-reverse' } });
