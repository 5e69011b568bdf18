import { Children, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';

/** How far from the start of a chat, in points, a reader still counts as being there. */
export const CHAT_START = 20;

/** Scrolls along with the first row that is visible, whatever happens before it. */
const follow = (scroller: HTMLElement, hasHeader: boolean, isChat: boolean, inverted: boolean) => {
  const content = scroller.firstElementChild as HTMLElement;
  let places: [HTMLElement, number][] = [];
  /** Behind another screen nothing has a place. */
  const isHidden = () => !scroller.offsetHeight;
  const remember = () => {
    if (isHidden()) return;
    const fromStart = [...content.children] as HTMLElement[];
    if (inverted) fromStart.reverse();
    places = fromStart
      .slice(hasHeader ? 1 : 0)
      // The gaps that stand for rows which are not drawn are empty.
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
      // The browser tells a moment later. By then the list may have taken away the rows that it believes are out of sight.
      scroller.dispatchEvent(new Event('scroll'));
    }
    remember();
  };

  scroller.style.overflowAnchor = 'none';
  // Rows may have moved in the same moment, which the browser tells of only after the scroll.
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

/** How far each key leads up, as a share of the window, and of the whole. */
const keys: Record<string, [ofWindow: number, ofAll?: number]> = {
  ArrowUp: [0.1],
  ArrowDown: [-0.1],
  PageUp: [0.9],
  PageDown: [-0.9],
  Home: [0, 1],
  End: [0, -1],
};

/**
 * An inverted list lies upside down in its scroller, so the browser would take each key for its opposite. The scroller hears
 * the keys also when the row that had the focus is no longer drawn.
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
 * The browser's scroll view for lists that grow at their start. In an inverted one the rows come from below. On the page
 * they stand as they are seen, which is how they are read out and how the Tab key goes through them.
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
