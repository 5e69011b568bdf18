import { useEffect, useEffectEvent, useRef } from 'react';
import type { LayoutRectangle, View } from 'react-native';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideName } from '@/ui/guide/types/guide';

/** Milliseconds in which the screen slides up. */
const SLIDE = 600;

/** Gives the ref of a view that a hint points at, once the view is ready and the screen stands still. */
export const useGuide = (
  name: GuideName,
  isReady: boolean,
  place: (view: LayoutRectangle) => LayoutRectangle = (view) => view,
) => {
  const view = useRef<View>(null);
  const show = useEffectEvent(() =>
    view.current?.measureInWindow((x, y, width, height) => {
      if (height) showGuide({ name, config: { triggerLayout: place({ x, y, width, height }) } });
    }),
  );
  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(show, SLIDE);
    return () => clearTimeout(timer);
  }, [isReady]);
  return view;
};
