/*
 * Shows one month of a habit, or two on a tablet, with totals and streaks below. `startDate`
 * drives everything: moving to another month changes it, which starts a load and also selects the
 * months to read from the store. The screen keeps no loaded data of its own; it works out from the
 * store whether the shown months are loaded, loading or failed. The totals cover just the shown
 * months, while the streaks come from the habit itself.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getHabitCalendarByStartDate } from '@/feature/progress/habits/actions';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { DividerIndented } from '@/feature/progress/habits/components/DividerIndented';
import { Figure } from '@/feature/progress/habits/components/Figure';
import { MonthCalendar, markStyles, marksOf } from '@/feature/progress/habits/components/MonthCalendar';
import { habitKey, monthOf } from '@/feature/progress/habits/months';
import {
  getHabitCalendarInProgressState,
  getHabitMonths,
  selectCurrentHabitByID,
} from '@/feature/progress/habits/selectors';
import type { HabitMark } from '@/feature/progress/habits/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { MonthNavigation } from '@/ui/calendar/dayStrip/MonthNavigation';
import { Card } from '@/ui/form/Card';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { isTablet } from '@/ui/screen/device';
import { ScrollView } from '@/ui/screen/ScrollView';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.habit.progress;
/**
 * The order of the legend. Each mark is also the key of its text in `texts` and of its style in
 * `markStyles`, so a new mark needs an entry in both.
 */
const MARKS: readonly HabitMark[] = ['tracked', 'missed', 'scheduled'];

/** A calendar with the days on which a habit was practised. */
export const ProgressCalendar = ({ route: { params } }: ScreenProps<'ProgressCalendar'>) => {
  const { type, name, customTypeID, userID, id } = params;
  const dispatch = useDispatch();
  // `startDate` has to be the first day of a month. The title, the calendars and the loaded range
  // all build on it, and moving by whole months from the first day can't skip a short month.
  const [startDate, setStartDate] = useState(() => getAPIFormattedDate(dayjs(params.date).startOf('month')));
  // If `startDate` is in March, a phone shows March and a tablet shows March and April. The arrows
  // still move by one month, so April then becomes the first of the two.
  const months = [startDate, ...(isTablet() ? [getAPIFormattedDate(dayjs(startDate).add(1, 'month'))] : [])];
  const loaded = useAppSelector((state) => getHabitMonths(state, habitKey(params)));
  const inProgress = useAppSelector(getHabitCalendarInProgressState);
  const found = useAppSelector((state) => selectCurrentHabitByID(state, id));
  // The habit from the route takes precedence over the one in the store. Both can be missing, and
  // the streaks are then left out.
  const habit = params.habit ?? found;

  // Requests the whole shown range at once, on a tablet from 1 March to 30 April, for example. It
  // serves both the effect and the button for trying again.
  const load = () => {
    const endDate = getAPIFormattedDate(dayjs(months.at(-1)).endOf('month'));
    dispatch(
      getHabitCalendarByStartDate({
        type,
        name,
        customTypeID,
        userID,
        startDate,
        endDate,
        includeItemsFromProgram: true,
      }),
    );
  };
  // `load` is a new function on each render. The effect event lets the effect call the latest one
  // without listing it as a dependency, which would start a load after every render.
  const loadShown = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads each month that the user opens
  useEffect(() => loadShown(), [startDate]);

  const keys = months.map(monthOf);
  // Checks for the key and not for its content, so a month without any marks can count as loaded.
  // On a tablet both months must be there.
  const isLoaded = keys.every((month) => month in loaded);
  // `inProgress` is `false` for a month whose load has ended. If the month is still missing then, the load has failed.
  const hasFailed = !isLoaded && keys.some((month) => inProgress[month] === false);
  // Days that are still to come don't count as due. With 8 tracked, 2 missed and 5 scheduled days,
  // `due` has 10 entries and `done` is 8, which reads as 8 out of 10.
  const due = keys.flatMap((month) => Object.values(marksOf(loaded[month]))).filter((mark) => mark !== 'scheduled');
  const done = due.filter((mark) => mark === 'tracked').length;
  const thisMonth = monthOf(getCurrentDate());
  const streaks = habit && [
    { label: texts.currentStreak, value: habit.currentStreak },
    { label: texts.longestStreak, value: habit.longestStreak },
  ];
  // The button for today appears only if the current month isn't among those shown. The spinner
  // lies over the calendars, so they keep their place while loading. After a failure, the message
  // replaces the legend, whose minimum height limits the jump in the layout. The totals wait for
  // all shown months, because one of two months would give a wrong sum.
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle: name || getHabitByType(type).title, headerLeft: <CloseButton /> })} />
      <Card>
        <ScrollView contentContainerStyle={[styles.content, isTablet() && styles.wide]}>
          <MonthNavigation
            onMove={(by) => setStartDate(getAPIFormattedDate(dayjs(startDate).add(by, 'month')))}
            onToday={
              keys.includes(thisMonth) ? undefined : () => setStartDate(getAPIFormattedDate(dayjs().startOf('month')))
            }
            title={months.map((month) => dayjs(month).format('MMMM YYYY')).join(' – ')}
          />
          <View style={styles.months}>
            {months.map((month) => (
              <View key={month} style={styles.month}>
                <MonthCalendar marks={marksOf(loaded[monthOf(month)])} startDate={month} />
              </View>
            ))}
            {!isLoaded && !hasFailed && <ActivityIndicator style={StyleSheet.absoluteFill} />}
          </View>
          {hasFailed ? (
            <View style={styles.legend}>
              <AnimatedLabel style={styles.legendText}>{texts.notLoaded}</AnimatedLabel>
              <LinkButton onPress={load} text={strings.dialogs.tryAgain} />
            </View>
          ) : (
            <View style={styles.legend}>
              {MARKS.map((mark) => (
                <View key={mark} style={styles.entry}>
                  <View style={[styles.dot, markStyles[mark]]} />
                  <AnimatedLabel style={styles.legendText}>{texts[mark]}</AnimatedLabel>
                </View>
              ))}
            </View>
          )}
          {isLoaded && (
            <>
              <DividerIndented />
              <Figure label={texts.completed} subLabel={texts.outOf(due.length)} unit={texts.day(done)} value={done} />
            </>
          )}
          {streaks?.map(({ label, value }) => (
            <View key={label}>
              <DividerIndented />
              <Figure label={label} unit={texts.day(value)} value={value} />
            </View>
          ))}
        </ScrollView>
      </Card>
    </View>
  );
};

const { gray, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: 8, paddingBottom: 32 },
  wide: { maxWidth: BreakPoint.LG },
  months: { flexDirection: 'row', gap: 32 },
  month: { flex: 1 },
  legend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    minHeight: 48,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 14, height: 14, borderWidth: 1.5, borderRadius: 7 },
  legendText: { fontSize: 13, color: gray },
});
