import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

/** How far from the start of a chat, in points, a reader still counts as being there. */
export const CHAT_START = 20;

/** Scrolls along with the first row that is visible, whatever happens before it. */
const follow = (scroller: HTMLElement, hasHeader: boolean, isChat: boolean) => {
  const content = scroller.firstElementChild as HTMLElement;
  let places: [HTMLElement, number][] = [];
  /** Behind another screen nothing has a place. */
  const isHidden = () => !scroller.offsetHeight;
  const remember = () => {
    if (isHidden()) return;
    places = ([...content.children] as HTMLElement[])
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
      // The browser tells a moment later. By then the list may have taken away the rows that it believes are out of sight.
      scroller.dispatchEvent(new Event('scroll'));
    }
    remember();
  };

  scroller.style.overflowAnchor = 'none';
  scroller.addEventListener('scroll', remember, { passive: true });
  const rows = new MutationObserver(restore);
  rows.observe(content, { childList: true });
  const size = new ResizeObserver(restore);
  size.observe(content);
  return () => {
    scroller.removeEventListener('scroll', remember);
    rows.disconnect();
    size.disconnect();
  };
};

type Props = ScrollViewProps & { ref?: Ref<unknown>; hasHeader: boolean; isChat: boolean };

/** The browser's scroll view for lists that grow at their start. */
export const PlaceKeeper = ({ ref, hasHeader, isChat, ...rest }: Props) => {
  const scroller = useRef<ScrollView & HTMLElement>(null);
  useImperativeHandle(ref, () => scroller.current);
  useEffect(() => follow(scroller.current as HTMLElement, hasHeader, isChat), [hasHeader, isChat]);
  return <ScrollView {...rest} ref={scroller} />;
};
