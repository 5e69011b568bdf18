import { useMemo } from 'react';
import { Keyboard } from 'react-native';
import { populateTimerMenuData } from '@/common/workouts/restTimer';
import { useAppSelector } from '@/core/store/select';
import { StartTimerButton, StopTimerButton } from '@/feature/training/workoutTracker/components/tracker/TimerButtons';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { HeaderDropDownMenu } from '@/ui/menus/header/HeaderDropDownMenu';
import { getMostRecentList } from '@/ui/timer/selectors';
import { TimerContext } from '@/ui/timer/TimerContext';
import { TimerState } from '@/ui/timer/types';

type Props = {
  /** `time` is in seconds, or the value for the stopwatch. */
  onStart: (time: number) => void;
  onStop: () => void;
};

/** The timer in the header: a menu with times, or a stop button while a timer is running. */
export const TimerControl = ({ onStart, onStop }: Props) => {
  const isStopped = useSelectContextValue(TimerContext, ({ state }) => state.state === TimerState.STOPPED);
  const recent = useAppSelector(getMostRecentList);
  const sections = useMemo(() => populateTimerMenuData(recent).map((data) => ({ data })), [recent]);
  if (!isStopped) return <StopTimerButton onPress={onStop} />;
  return (
    <HeaderDropDownMenu
      data={sections.filter(({ data }) => data.length)}
      onOpen={Keyboard.dismiss}
      onPress={({ value }) => onStart(value)}
      testID={TEST_ID.NAV_BAR.TIMER_VIEW}
    >
      <StartTimerButton />
    </HeaderDropDownMenu>
  );
};
