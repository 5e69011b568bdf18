/*
 * Tests the measurements from start to end: a press, an epic or a reset starts one, a rendered
 * `PerformanceMetricsView` ends it, and the app's root dispatches the report. The epics are tested
 * apart from the components, with a `Subject` in place of the store's actions. All tests share one
 * fake clock and one `dispatch` mock.
 */
import { render } from '@testing-library/react-native';
import { type ReactNode, useEffect } from 'react';
import { Subject } from 'rxjs';
import { appRehydrateFinished, waitForRehydrate } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { AppPerformanceMetricsRoot } from '@/core/performanceMetrics/AppPerformanceMetricsRoot';
import { logPerformanceMetrics, logPerformancePersistMetrics } from '@/core/performanceMetrics/actions';
import { performanceMetricsEpic } from '@/core/performanceMetrics/epics';
import { useResetFlow, useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PerformanceMetricsView } from '@/core/performanceMetrics/PerformanceMetricsView';
import * as PerformanceMetrics from '@/core/performanceMetrics/performanceMetrics';
import {
  addResetFlowListener,
  epicStartPerformanceMetric,
  resetFlowForDestination,
} from '@/core/performanceMetrics/performanceMetrics';
import { performanceMonitor } from '@/platform/performance/performance';

jest.mock('@/core/errors/crashLogger');

let now = 1000;
// Time passes only when a test adds to `now`, so the expected durations are exact. The clock isn't
// set back between tests, so use differences and not absolute times.
jest.spyOn(performance, 'now').mockImplementation(() => now);

const dispatch = jest.fn();
beforeEach(() => dispatch.mockClear());
/**
 * Takes the calls out of the mock, so each use returns just the reports since the previous one. It
 * also unwraps the action that `waitForRehydrate` has wrapped.
 */
const reports = () => dispatch.mock.calls.splice(0).map(([{ action }]) => action.payload);
const app = (screen?: ReactNode) => <AppPerformanceMetricsRoot dispatch={dispatch}>{screen}</AppPerformanceMetricsRoot>;
const report = (source: string, destinationScreen: string, timeToRenderMillis: number) => ({
  source,
  destinationScreen,
  renderPassName: 'interactive',
  timeToRenderMillis,
});

test('measures the time from a press until the next measured screen has rendered', () => {
  const start = useStartPerformanceMetric();
  const dashboard = <PerformanceMetricsView key="from" componentName="TrainerDashboard" />;
  const { rerender } = render(app(dashboard));
  expect(reports()).toEqual([]);

  // The press was 40 ms ago, because the app was busy.
  start({ source: 'TrainerTimelineMealPhotoPress', uiEvent: { nativeEvent: { timestamp: now - 40 } } });
  now += 10;
  // No new screen is mounted here, so the measurement goes on.
  rerender(app(dashboard));
  now += 250;
  rerender(app([dashboard, <PerformanceMetricsView key="to" componentName="MealsScreen" />]));
  // The time counts from the press and not from the call of `start`: 40 + 10 + 250 = 300 ms. This
  // is the one place that checks the wrapper, because `reports` removes it.
  expect(dispatch).toHaveBeenCalledWith(
    waitForRehydrate(logPerformanceMetrics(report('TrainerTimelineMealPhotoPress', 'MealsScreen', 300))),
  );
  // Unlike `reports`, the check above leaves the call in the mock, where the next check would find
  // it.
  dispatch.mockClear();

  // A new render with another name belongs to the same visit.
  rerender(app([dashboard, <PerformanceMetricsView key="to" componentName="Login" />]));
  expect(reports()).toEqual([]);

  // The first press has a time of another clock, and the second opens no screen.
  start({ source: 'ConfirmTosFromResume', uiEvent: { nativeEvent: { timestamp: now - 90_000_000 } } });
  now += 20;
  rerender(app(<PerformanceMetricsView key="a" componentName="Dashboard" />));
  epicStartPerformanceMetric({ source: 'LogoutUserEpicAction' });
  now += 60_000;
  rerender(app(<PerformanceMetricsView key="b" componentName="Login" />));
  // The press seemed to be 25 hours old, so its time was ignored, and 20 ms have passed since
  // `start`. The measurement that was started a minute before "Login" appeared gives no report.
  expect(reports()).toEqual([report('ConfirmTosFromResume', 'Dashboard', 20)]);
});

/** Registers a listener while it is mounted. */
function Meals() {
  // The listener and the view must use the same id, because `resetFlow` restarts the measurement
  // for that one instance of the screen.
  const { resetFlow, componentInstanceId } = useResetFlow();
  useEffect(() => {
    const subscription = addResetFlowListener('MealsScreen', resetFlow);
    return () => subscription.remove();
  }, [resetFlow]);
  return <PerformanceMetricsView componentName="MealsScreen" componentInstanceId={componentInstanceId} />;
}

test('measures a screen that stays open when an action elsewhere changes its content', () => {
  const { rerender } = render(app(<Meals />));
  // No listener is registered for "Dashboard", so this starts nothing, and the next render of the
  // meals isn't reported.
  resetFlowForDestination({ destination: 'Dashboard', source: 'MealsScreenCopyFrom' });
  rerender(app(<Meals />));
  expect(reports()).toEqual([]);

  resetFlowForDestination({ destination: 'MealsScreen', source: 'MealsScreenDayDeleted' });
  now += 70;
  rerender(app(<Meals />));
  // This wasn't the first render of the view. It counts because the reset named its instance.
  expect(reports()).toEqual([report('MealsScreenDayDeleted', 'MealsScreen', 70)]);

  rerender(app());
  // Unmounting has removed the listener, so this reset reaches no screen, and the newly mounted
  // one has nothing to report.
  resetFlowForDestination({ destination: 'MealsScreen', source: 'MealsScreenDayDeleted' });
  rerender(app(<Meals />));
  expect(reports()).toEqual([]);
});

test('an error while measuring is recorded, and the screen still renders', () => {
  const error = new Error('full');
  dispatch.mockImplementationOnce(() => {
    throw error;
  });
  // The app is first rendered without a screen, so that the profiler is already enabled when
  // `Meals` reports its render.
  const { rerender } = render(app());
  epicStartPerformanceMetric({ source: 'LogoutUserEpicAction' });
  rerender(app(<Meals />));
  expect(crashLogger.log).toHaveBeenCalledWith('Performance Metrics Error');
  expect(crashLogger.recordError).toHaveBeenCalledWith(error);
});

test('the monitor receives every measurement and the time to restore the state', () => {
  // Just the first call throws. The later check for "Dashboard" shows that the epic still listens
  // after an error.
  const record = jest.spyOn(performanceMonitor, 'record').mockImplementationOnce(() => {
    throw new Error('no monitor');
  });
  const actions = new Subject<any>();
  const emitted: unknown[] = [];
  // Sends the emitted actions back in, as a store does. Otherwise the epic that records would
  // never receive the time that the other epic has measured.
  performanceMetricsEpic(actions as any, {} as any, {} as any).subscribe((action) => {
    emitted.push(action);
    actions.next(action);
  });
  now += 400;
  actions.next(appRehydrateFinished());
  // The epics were started before the clock moved by 400. The action appears once, because the
  // recording epic emits nothing itself.
  expect(emitted).toEqual([logPerformancePersistMetrics(400)]);
  expect(record).toHaveBeenLastCalledWith('Restore', 400);
  actions.next(logPerformanceMetrics(report('SwitchIntoClientPress', 'Dashboard', 90)));
  const attributes = { source: 'SwitchIntoClientPress', renderPassName: 'interactive' };
  expect(record).toHaveBeenLastCalledWith('Dashboard', 90, attributes);
});

test('measures nothing if the build disables it', () => {
  // The root reads the flag in its effect, so it must be replaced before the app is rendered.
  // Nothing in this file puts it back, so add tests that need reports above this one.
  jest.replaceProperty(PerformanceMetrics, 'PERFORMANCE_METRICS_ENABLED', false);
  const { rerender } = render(app());
  epicStartPerformanceMetric({ source: 'LogoutUserEpicAction' });
  rerender(app(<Meals />));
  expect(reports()).toEqual([]);
});
