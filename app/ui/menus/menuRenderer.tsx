import { Component, type ComponentType } from 'react';
import { Animated, Easing } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';
import type { MenuRendererProps } from '@/ui/menus/types';

/** `delay`, `opening` and `closing` are in milliseconds. `from` is the value of `progress` when the menu appears. */
type Timing = { delay?: number; opening: number; closing: number; from: number };

/**
 * Creates a renderer for the menu library from a component. The component gets `progress`, which is 0 while the menu is closed
 * and 1 when it is open. The renderer must be a class: the library removes other components without waiting for their closing
 * animation.
 */
export const menuRenderer = <Props extends MenuRendererProps>(
  Menu: ComponentType<Props & { progress: Animated.Value }>,
  { delay, opening, closing, from }: Timing = { opening: 200, closing: 200, from: 0.1 },
) =>
  class MenuRenderer extends Component<Props> {
    progress = new Animated.Value(from);

    componentDidMount() {
      const easing = Easing.out(Easing.cubic);
      animate(this.progress, { toValue: 1, delay, duration: opening, easing, useNativeDriver: true }).start();
    }

    close() {
      const easing = Easing.in(Easing.cubic);
      return new Promise((resolve) => {
        animate(this.progress, { toValue: 0, duration: closing, easing, useNativeDriver: true }).start(resolve);
      });
    }

    render() {
      return <Menu {...this.props} progress={this.progress} />;
    }
  };
