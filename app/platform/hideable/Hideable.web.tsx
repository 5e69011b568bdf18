import { useEffect, useLayoutEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { HideableProps } from './Hideable';

/**
 * The event with which an element in a hidden view asks for the focus. It gets the focus when the view is shown again, for
 * example after a menu has closed.
 */
export const FOCUS_REQUEST = 'focusrequest';

/** In browsers, a hidden view can't have the keyboard focus either. It gets the focus back when it is shown again. */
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
      // Hiding the view takes the focus from its field, and the field gets the focus back later. But a field that the user has
      // left doesn't get it back, for example if the user has closed the keyboard.
      if (!relatedTarget && !current?.inert) focused.current = null;
    };
    current?.addEventListener('focusin', remember);
    current?.addEventListener(FOCUS_REQUEST, remember);
    current?.addEventListener('focusout', forget);
    return () => {
      current?.removeEventListener('focusin', remember);
      current?.removeEventListener(FOCUS_REQUEST, remember);
      current?.removeEventListener('focusout', forget);
    };
  }, []);

  useLayoutEffect(() => {
    if (view.current) view.current.inert = isHidden;
  }, [isHidden]);

  // Runs after all views have been updated, because the focus may be in a view that was hidden in the same update.
  useEffect(() => {
    const comeBack = () => {
      const { activeElement, body } = document;
      if (activeElement !== body && !activeElement?.closest('[inert]')) return;
      (focused.current as HTMLElement | null)?.focus({ preventScroll: true });
    };
    if (isHidden) return;
    comeBack();
    // Tries again, because a covered screen can only get the focus after the screen in front of it has begun to close.
    const again = setTimeout(comeBack, 150);
    return () => clearTimeout(again);
  }, [isHidden]);

  useLayoutEffect(() => {
    const { current } = view;
    if (!takesFocus || !current) return;
    const before = document.activeElement as HTMLElement | null;
    // A field in this view may already have the focus, and must keep it.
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
/** Unlike `display: none`, this keeps all positions and sizes. */
const leftOut = { contentVisibility: 'hidden' } as object as ViewStyle;
