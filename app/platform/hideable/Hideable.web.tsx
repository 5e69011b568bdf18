import { useEffect, useLayoutEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { HideableProps } from './Hideable';

/** Tells the hidden view around it that an element is to have the focus as soon as it can: a menu may be closing still. */
export const FOCUS_WISH = 'focuswish';

/** In the browser the keyboard's focus can't enter a hidden view either, and comes back when that shows again. */
export const Hideable = (props: HideableProps) => {
  const { isHidden, takesFocus = false, isOutOfSight = false, style, ...rest } = props;
  const view = useRef<View & HTMLElement>(null);
  const focused = useRef<EventTarget>(null);

  useEffect(() => {
    const { current } = view;
    const remember = ({ target }: Event) => {
      focused.current = target;
    };
    const forget = ({ relatedTarget }: FocusEvent) => {
      // A field that is left for nothing else, so that its keyboard goes, stays left. Hiding the view takes the focus, too.
      if (!relatedTarget && !current?.inert) focused.current = null;
    };
    current?.addEventListener('focusin', remember);
    current?.addEventListener(FOCUS_WISH, remember);
    current?.addEventListener('focusout', forget);
    return () => {
      current?.removeEventListener('focusin', remember);
      current?.removeEventListener(FOCUS_WISH, remember);
      current?.removeEventListener('focusout', forget);
    };
  }, []);

  useLayoutEffect(() => {
    if (view.current) view.current.inert = isHidden;
  }, [isHidden]);

  // Later than all views have become what they are now: the focus may be in one that has just been hidden.
  useEffect(() => {
    const comeBack = () => {
      const { activeElement, body } = document;
      if (activeElement !== body && !activeElement?.closest('[inert]')) return;
      (focused.current as HTMLElement | null)?.focus({ preventScroll: true });
    };
    if (isHidden) return;
    comeBack();
    // A screen is drawn again only once the one above it has begun to move away.
    const again = setTimeout(comeBack, 150);
    return () => clearTimeout(again);
  }, [isHidden]);

  useLayoutEffect(() => {
    const { current } = view;
    if (!takesFocus || !current) return;
    const before = document.activeElement as HTMLElement | null;
    // A field in it may have the focus already.
    const hadFocus = current.contains(before);
    if (!hadFocus) current.focus({ preventScroll: true });
    return () => {
      if (!hadFocus && current.contains(document.activeElement)) before?.focus({ preventScroll: true });
    };
  }, [takesFocus]);

  const looks = [withoutRing, style, isOutOfSight && leftOut];
  return <View {...rest} ref={view} style={looks} tabIndex={takesFocus ? -1 : undefined} />;
};

const withoutRing = { outlineStyle: 'none' } as object as ViewStyle;
/** Unlike `display: none` it keeps all places and sizes. */
const leftOut = { contentVisibility: 'hidden' } as object as ViewStyle;
