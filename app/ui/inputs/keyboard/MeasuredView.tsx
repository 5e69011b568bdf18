import { type Ref, useImperativeHandle, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

export type MeasuredLayout = {
  /** The distance from the left edge of the parent. */
  x: number;
  /** The distance from the upper edge of the parent. */
  y: number;
  width: number;
  height: number;
  /** The distance from the left edge of the screen. */
  pageX: number;
  /** The distance from the upper edge of the screen. */
  pageY: number;
};

export type MeasuredViewHandle = { readonly layout?: MeasuredLayout };

type Props = Omit<ViewProps, 'ref'> & { onMeasure: (layout: MeasuredLayout) => void; ref?: Ref<MeasuredViewHandle> };

/** Calls `onMeasure` with its position on the screen after each layout. */
export const MeasuredView = ({ onMeasure, onLayout, ref, ...rest }: Props) => {
  const view = useRef<View>(null);
  const last = useRef<MeasuredLayout>(undefined);
  useImperativeHandle(ref, () => ({
    get layout() {
      return last.current;
    },
  }));

  return (
    <View
      collapsable={false}
      {...rest}
      onLayout={(event) => {
        onLayout?.(event);
        view.current?.measure((x, y, width, height, pageX, pageY) => {
          const layout = { x, y, width, height, pageX, pageY };
          // Ignores a view without a position, because it was removed or another screen covers it.
          if (!view.current || Object.values(layout).some((value) => value === undefined) || !(width || height)) return;
          last.current = layout;
          onMeasure(layout);
        });
      }}
      ref={view}
    />
  );
};
