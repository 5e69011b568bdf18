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
 * Hides scroll events from a list while another screen covers it. Browsers send these events late, and all positions of a
 * covered list are 0. The list would render its first rows, request earlier ones, and be empty when the user comes back.
 */
export const skipCoveredScrollEvents = () => {
  const { render } = Scroller;
  Scroller.render = ({ onScroll, onLayout, ...props }, ref) => {
    const isSkipped = useRef(false);
    const reportScroll: Props['onScroll'] = (event) => {
      isSkipped.current = !event.nativeEvent.layoutMeasurement.height;
      if (!isSkipped.current) onScroll?.(event);
    };
    const reportLayout: Props['onLayout'] = (event) => {
      const { layout, target } = event.nativeEvent;
      // Before the list learns that it is visible again, send it the scroll position, because it reads the position at that
      // moment.
      if (isSkipped.current && layout.height) target.dispatchEvent(new Event('scroll'));
      onLayout?.(event);
    };
    return render({ ...props, onScroll: reportScroll, onLayout: onLayout && reportLayout }, ref);
  };
};
