import { useEffect, useEffectEvent, useRef } from 'react';
import { Dimensions, type LayoutRectangle, type View } from 'react-native';
import { useIsFocused } from '@/common/navigation/navigationService';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideConfig, GuideName } from '@/ui/guide/types/guide';

/** The time that a screen needs to slide up, in milliseconds. */
const SLIDE = 600;

/**
 * Returns a ref for the view that a hint points at. Shows the hint as soon as `name` is set and the screen has stopped moving.
 */
export const useGuide = (
  name?: GuideName,
  place: (view: LayoutRectangle) => LayoutRectangle = (view) => view,
  listeners?: Pick<GuideConfig, 'onOpen' | 'onClose'>,
) => {
  const view = useRef<View>(null);
  const isFocused = useIsFocused();
  const show = useEffectEvent(() =>
    measurePlace(view.current, (layout) => {
      const triggerLayout = place(layout);
      // The screen has finished sliding in by now. If the view is still below the window, the user has to scroll to it, so the
      // hint isn't shown.
      if (!name || !layout.height || triggerLayout.y >= Dimensions.get('window').height) return;
      showGuide({ name, config: { ...listeners, triggerLayout } });
    }),
  );
  useEffect(() => {
    if (!name || !isFocused) return;
    const timer = setTimeout(show, SLIDE);
    return () => clearTimeout(timer);
  }, [name, isFocused]);
  return view;
};
