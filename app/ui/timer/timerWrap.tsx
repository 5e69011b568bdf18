import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { appState } from '@/platform/appState/appState';
import { holdWhileTimed } from '@/platform/restart/holdWhileTimed';
import { type ContextValue, createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { timerPersistor } from '@/ui/timer/persistor';
import { stoppedRecord, Timer } from '@/ui/timer/Timer';
import { adapter, DEFAULT_NAME, TimerContext, type TimerContextValue } from '@/ui/timer/TimerContext';
import { TimerState } from '@/ui/timer/types';

/** Opens a stored timer, which continues where it was. Each change is stored on the device. */
const openTimer = async (name: string) => {
  const timer = new Timer((await timerPersistor.read(name)) ?? stoppedRecord(name));
  const value = createContextValue({ state: timer.state, timer: adapter(timer) });
  let written = '';
  let letGo: (() => void) | undefined;
  const hold = (isRunning: boolean) => {
    if (isRunning) letGo ??= holdWhileTimed();
    else {
      letGo?.();
      letGo = undefined;
    }
  };
  timer.notify = () => {
    value.setValue((latest) => ({ ...latest, state: timer.state }));
    hold(timer.state.state === TimerState.RUNNING);
    // Changes when the timer starts, pauses or stops, and when the app goes to the background. Such a change is stored at
    // once, but a tick only after a delay.
    const standing = `${timer.state.state} ${appState.current}`;
    if (standing === written) timerPersistor.set(timer.state, name);
    else timerPersistor.setImmediate(timer.state, name);
    written = standing;
  };
  const close = () => {
    timer.notify = undefined;
    timer.stopLoop();
    hold(false);
    timerPersistor.leave(name);
  };
  return { value, close };
};

/** Renders nothing until the stored timer is loaded. Otherwise the user could start a timer that is replaced a moment later. */
const TimerComponent = ({ name, children }: { name: string; children: ReactNode }) => {
  const [value, setValue] = useState<ContextValue<TimerContextValue>>();
  useEffect(() => {
    const opened = openTimer(name);
    let isClosed = false;
    opened.then((timer) => !isClosed && setValue(timer.value));
    return () => {
      isClosed = true;
      opened.then(({ close }) => close());
    };
  }, [name]);
  return value && <TimerContext value={value}>{children}</TimerContext>;
};

/**
 * Gives a screen a timer that continues after the screen or the app was closed. When the screen opens again, the timer shows
 * the right time.
 */
export const timerWrap = <Props extends object>(
  Component: ComponentType<Props>,
  timerName: string | ((props: Props) => string) = DEFAULT_NAME,
) =>
  function WithTimer(props: Props) {
    return (
      <TimerComponent name={typeof timerName === 'string' ? timerName : timerName(props)}>
        <Component {...props} />
      </TimerComponent>
    );
  };
