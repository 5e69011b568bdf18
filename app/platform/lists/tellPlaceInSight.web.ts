import { type ForwardedRef, type ReactNode, useRef } from 'react';
import type { LayoutRectangle, NativeScrollEvent } from 'react-native';

type Props = {
  onScroll?: (event: { nativeEvent: NativeScrollEvent }) => void;
  onLayout?: (event: { nativeEvent: { layout: LayoutRectangle; target: Element } }) => void;
};
const { default: Scroller } = require('react-native-web/dist/exports/ScrollView/ScrollViewBase') as {
  default: { render: (props: Props, ref: ForwardedRef<unknown>) => ReactNode };
};

/**
 * A browser tells of a scroll a moment later. If another screen covers the list by then, all places read as 0: the list would
 * draw the rows at its start, ask for earlier ones, and be empty when one comes back.
 */
export const tellPlaceInSight = () => {
  const { render } = Scroller;
  Scroller.render = ({ onScroll, onLayout, ...props }, ref) => {
    const isUntold = useRef(false);
    const tellPlace: Props['onScroll'] = (event) => {
      isUntold.current = !event.nativeEvent.layoutMeasurement.height;
      if (!isUntold.current) onScroll?.(event);
    };
    const tellLayout: Props['onLayout'] = (event) => {
      const { layout, target } = event.nativeEvent;
      // The place comes first, since a list looks at it as soon as it has a height again.
      if (isUntold.current && layout.height) target.dispatchEvent(new Event('scroll'));
      onLayout?.(event);
    };
    return render({ ...props, onScroll: tellPlace, onLayout: onLayout && tellLayout }, ref);
  };
};
