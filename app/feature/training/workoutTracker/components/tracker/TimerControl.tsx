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
  /** Seconds, or what stands for the stopwatch. */
  onStart: (time: number) => void;
  onStop: () => void;
};

/** The header's timer: a menu of times, and while one runs the button that stops it. */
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
