import { Component, type ReactNode } from 'react';
import { drawing } from '@/core/recovery/drawing';

type Props = {
  /** The key of the screen that it stands around. */
  screen: string;
  children: ReactNode;
};

/**
 * Notes which screen can't be drawn, and hands the error on to `CrashBoundary`. Caught here, it would take this screen
 * away alone, and with it what its user was entering.
 */
export class ScreenBoundary extends Component<Props, { failure?: { error: unknown } }> {
  state: { failure?: { error: unknown } } = {};

  static getDerivedStateFromError = (error: unknown) => ({ failure: { error } });

  render() {
    const { failure } = this.state;
    if (!failure) return this.props.children;
    drawing.screen = this.props.screen;
    throw failure.error;
  }
}
