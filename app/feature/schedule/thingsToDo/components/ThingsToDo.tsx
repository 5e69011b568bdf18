import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { DisplayDateDateFormat, DisplayDayMonthFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getThingsToDoAction, loadDay, showDay } from '@/feature/schedule/thingsToDo/actions';
import { DayOfThingsToDo } from '@/feature/schedule/thingsToDo/components/DayOfThingsToDo';
import { getMarkedDates, getShownDay } from '@/feature/schedule/thingsToDo/selectors';
import { DayNavigation } from '@/ui/calendar/dayStrip/DayNavigation';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import { SectionTitle } from '@/ui/text/SectionTitle';

type SwitcherProps = { date: string; today: string; onSelect: (date: string) => void };

const texts = strings.thingsToDo;

/** How many months before and after today the user can select a day. */
const REACH = 5;

const ArrowSwitcher = ({ date, today, onSelect }: SwitcherProps) => {
  const day = dayjs(date);
  const step = (days: number) => () => onSelect(getAPIFormattedDate(day.add(days, 'day')));
  return (
    <View style={styles.head}>
      <SectionTitle>{texts.headerTitle}</SectionTitle>
      <DayNavigation
        disableInteractionLeft={day.isBefore(dayjs(today).subtract(REACH, 'month'))}
        disableInteractionRight={day.isAfter(dayjs(today).add(REACH, 'month'))}
        onBack={step(-1)}
        onForward={step(1)}
        isToday={date === today}
        onToday={() => onSelect(today)}
        title={
          date === today
            ? texts.relativeDay(texts.today, day.format(DisplayDayMonthFormat))
            : day.format(DisplayDateDateFormat)
        }
      />
    </View>
  );
};

const StripSwitcher = ({ date, onSelect }: SwitcherProps) => {
  const dispatch = useDispatch();
  const userid = useAppSelector(User.id);
  const markedDates = useAppSelector(getMarkedDates);
  const month = date.slice(0, 'YYYY-MM'.length);
  useEffect(() => {
    const first = dayjs(`${month}-01`);
    const startDate = getAPIFormattedDate(first.subtract(1, 'month'));
    const endDate = getAPIFormattedDate(first.add(2, 'month').subtract(1, 'day'));
    dispatch(getThingsToDoAction({ userid, startDate, endDate }));
  }, [dispatch, month, userid]);
  return (
    <View style={styles.strip}>
      <DotMarkCalendar
        markedDates={markedDates}
        onSelectDate={(day) => onSelect(getAPIFormattedDate(day))}
        selectedCalendarDate={dayjs(date).toDate()}
      />
    </View>
  );
};

/** Shows the selected user's items of one day, at first of the current day. */
export const ThingsToDo = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const today = useAppSelector(getToday);
  const date = useAppSelector(getShownDay);
  // Reset the day when the user leaves the home screen, so that the next visit starts with the current day.
  useEffect(() => () => void dispatch(showDay(null)), [dispatch]);
  const select = (day: string) => {
    dispatch(showDay(day === today ? null : day));
    dispatch(loadDay(day));
  };
  const Switcher = allowTotalRedesign ? StripSwitcher : ArrowSwitcher;
  return (
    <View>
      <Switcher date={date} onSelect={select} today={today} />
      <DayOfThingsToDo date={date} />
    </View>
  );
};

const styles = StyleSheet.create({
  head: { paddingLeft: 16, paddingRight: 6, paddingBottom: 4 },
  strip: { paddingBottom: 16 },
});
