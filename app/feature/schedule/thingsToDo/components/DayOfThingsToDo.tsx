import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { isTodoInProgress } from '@/feature/progress/progressTiles/selectors';
import { getNutritionTitleFromCalendar } from '@/feature/schedule/calendar/rows/texts';
import { loadDay } from '@/feature/schedule/thingsToDo/actions';
import { NutritionGoalProgress } from '@/feature/schedule/thingsToDo/components/NutritionGoalProgress';
import { SingleDayCalendar } from '@/feature/schedule/thingsToDo/components/SingleDayCalendar';
import { hasNutritionGoal, selectCalendarData, useCalendarDataByDate } from '@/feature/schedule/thingsToDo/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.thingsToDo;

/** The longest time until the first request starts, in milliseconds. */
const START = 1500;

/** Shown if the day has no items or isn't loaded. */
const EmptyDay = ({ date, isLoaded }: { date: string; isLoaded: boolean }) => {
  const dispatch = useDispatch();
  const isLoading = useAppSelector((state) => state.calendar.isLoading || isTodoInProgress(state));
  const [isStarting, setStarting] = useState(!isLoaded);
  useEffect(() => {
    const timer = setTimeout(() => setStarting(false), START);
    return () => clearTimeout(timer);
  }, []);
  if (isLoading || (isStarting && !isLoaded)) {
    return (
      <View style={styles.empty}>
        <ActivityIndicator color={colors.neutral[200]} />
      </View>
    );
  }
  return (
    <View style={styles.empty}>
      <Icon color={colors.neutral[200]} icon={icons.qmCalendar} size={32} />
      <AnimatedLabel style={styles.text}>{isLoaded ? texts.nothing : texts.notLoaded}</AnimatedLabel>
      {!isLoaded && <LinkButton onPress={() => dispatch(loadDay(date))} text={texts.tryAgain} />}
    </View>
  );
};

/** The items and the nutrition of a day. */
export const DayOfThingsToDo = ({ date }: { date: string }) => {
  const hasGoal = useAppSelector(hasNutritionGoal);
  const nutritionTitle = useAppSelector((state) => getNutritionTitleFromCalendar(selectCalendarData(state), date));
  const isLoaded = useAppSelector(({ calendar }) => calendar.startDate <= date && date <= calendar.endDate);
  const isEmpty = useCalendarDataByDate(date).length === 0;
  return (
    <View style={styles.day}>
      <SingleDayCalendar date={date} hideNutrition={hasGoal}>
        {hasGoal && <NutritionGoalProgress date={date} title={nutritionTitle} />}
      </SingleDayCalendar>
      {isEmpty && !(isLoaded && hasGoal) && <EmptyDay date={date} isLoaded={isLoaded} />}
    </View>
  );
};

const styles = StyleSheet.create({
  day: { paddingHorizontal: 16 },
  empty: { minHeight: 120, alignItems: 'center', justifyContent: 'center', gap: 8 },
  text: { fontSize: 15, color: colors.neutral[400] },
});
