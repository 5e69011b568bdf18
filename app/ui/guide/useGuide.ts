import { useEffect, useEffectEvent, useRef } from 'react';
import { Dimensions, type LayoutRectangle, type View } from 'react-native';
import { useIsFocused } from '@/common/navigation/navigationService';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideConfig, GuideName } from '@/ui/guide/types/guide';

/** Milliseconds in which the screen slides up. */
const SLIDE = 600;

/** Gives the ref of a view that a hint points at, once the hint is named and the screen stands still. */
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
      // The screen stands still by now: what lies below the window has yet to be scrolled to.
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
