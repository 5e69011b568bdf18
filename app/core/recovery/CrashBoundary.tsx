import { Component, type ReactNode } from 'react';
import { drawing } from '@/core/recovery/drawing';
import { reportFatalError } from '@/platform/errorHandler/errorHandler';

/**
 * Passes errors while rendering to the app's error handler. Otherwise React would pass them to the phone's system, which ends
 * the app.
 */
export class CrashBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    drawing.hasFailed = true;
    reportFatalError(error);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
