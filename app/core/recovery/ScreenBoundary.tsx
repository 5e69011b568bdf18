import { Component, type ReactNode } from 'react';
import { drawing } from '@/core/recovery/drawing';

type Props = {
  /** The key of the screen that this component contains. */
  screen: string;
  children: ReactNode;
};

/**
 * Stores which screen has failed to render, and passes the error on to `CrashBoundary`. It doesn't hide the failed screen and go
 * on, because the user would lose what they have entered there.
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
