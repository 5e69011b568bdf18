import { type Ref, useImperativeHandle, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

export type MeasuredLayout = {
  /** Within the parent. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** On the screen. */
  pageX: number;
  pageY: number;
};

export type MeasuredViewHandle = { readonly layout?: MeasuredLayout };

type Props = Omit<ViewProps, 'ref'> & { onMeasure: (layout: MeasuredLayout) => void; ref?: Ref<MeasuredViewHandle> };

/** Tells where it lies on the screen each time it is laid out. */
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
          // A view that has gone meanwhile has no place, nor has one on a screen that is covered.
          if (!view.current || Object.values(layout).some((value) => value === undefined) || !(width || height)) return;
          last.current = layout;
          onMeasure(layout);
        });
      }}
      ref={view}
    />
  );
};
