import { Component, type ComponentType } from 'react';
import { Animated, Easing } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';
import type { MenuRendererProps } from '@/ui/menus/types';

/** In milliseconds; and how open the menu is when it appears. */
type Timing = { delay?: number; opening: number; closing: number; from: number };

/**
 * Makes a renderer for the menu kit of a component, which is given `progress`: 0 while the menu is gone, 1 when it is open.
 * It has to be a class, since the kit asks only those to close, and removes the others without waiting for their animation.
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
