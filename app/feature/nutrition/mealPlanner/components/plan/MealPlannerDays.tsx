import { Portal } from '@gorhom/portal';
import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewToken } from 'react-native';
import { useDispatch } from 'react-redux';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import * as User from '@/common/user/selectors';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { CalorieTotal } from '@/feature/nutrition/mealPlanner/components/plan/CalorieTotal';
import { FeedbackBanner } from '@/feature/nutrition/mealPlanner/components/plan/FeedbackBanner';
import { MealPlannerItem } from '@/feature/nutrition/mealPlanner/components/plan/MealPlannerItem';
import { useAteThis } from '@/feature/nutrition/mealPlanner/components/plan/useAteThis';
import { RecipeFooter } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeFooter';
import { getMealPlanAllDays, getMealPlanDaysMeals, inProgress } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanMeal, MealPlanRecord } from '@/feature/nutrition/mealPlanner/types/plan';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { FlatList } from '@/ui/screen/FlatList';
import { BreakPoint } from '@/ui/screen/screenSize';
import { Tabs } from '@/ui/tabs/Tabs';

const { calendar, dayTab, feedbackBanner } = strings.mealPlannerStrings;
const { client, trainer } = appConstants.mealPlannerFeedbackLink;

/** A row counts as viewed when 80% of it has been visible for a second. */
const viewabilityConfig = { itemVisiblePercentThreshold: 80, minimumViewTime: 1000 };

const Footer = () => (
  <>
    <FeedbackBanner clientLink={client} title={feedbackBanner.title} trainerLink={trainer} />
    <RecipeFooter forcedPadding />
  </>
);

type Props = { plan: MealPlanRecord };

/** The meals of a plan, one day at a time. */
export const MealPlannerDays = ({ plan }: Props) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const isBusy = useAppSelector(inProgress);
  const list = useRef<FlatList<MealPlanMeal>>(null);
  const columns = useWindowDimensions().width >= BreakPoint.LG ? 2 : 1;
  const [day, setDay] = useState(1);
  const meals = useAppSelector(getMealPlanDaysMeals(userID, day));
  const [firstVisible, setFirstVisible] = useState<number | null>(null);
  const { mealToLog, onAteThis, onDatePicked, closePicker } = useAteThis();

  const allDays = useAppSelector(getMealPlanAllDays(userID));
  const { sampleDays = allDays.length } = plan;
  const days = useMemo(
    () => Array.from({ length: sampleDays }, (_, index) => ({ title: dayTab(index + 1), value: index + 1 })),
    [sampleDays],
  );

  const showDay = (value: number) => {
    setDay(value);
    list.current?.scrollToOffset({ offset: 0, animated: true });
    setFirstVisible(null);
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MEAL_PLAN_DAY_MENU, { day: value }));
  };
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<MealPlanMeal>[] }) =>
      setFirstVisible(viewableItems[0]?.index ?? null),
    [],
  );
  return (
    <>
      <Tabs data={days} onChange={showDay} selected={day} />
      <FlatList
        ref={list}
        // The key creates a new list when the number of columns changes, because a `FlatList` can't change it.
        key={columns}
        numColumns={columns}
        ItemSeparatorComponent={ListDivider}
        ListFooterComponent={Footer}
        ListHeaderComponent={<CalorieTotal day={day} />}
        contentContainerStyle={styles.content}
        data={meals}
        initialNumToRender={3}
        keyExtractor={({ mealType, mealTemplateId }) => `${mealType}_${mealTemplateId}_${day}`}
        onViewableItemsChanged={onViewableItemsChanged}
        removeClippedSubviews={false}
        renderItem={({ item, index }) => (
          <View style={{ width: `${100 / columns}%` }}>
            <MealPlannerItem
              day={day}
              isLookedAt={index === firstVisible}
              item={item}
              mealPlanId={plan.id}
              onAteThis={(logTo) => onAteThis(item, logTo)}
            />
          </View>
        )}
        viewabilityConfig={viewabilityConfig}
      />
      <FullScreenLoader inProgress={isBusy} />
      <Portal>
        <CalendarPicker
          dates={[getCurrentDate()]}
          mode={DATE_PICKER_MODE.select}
          onDatesPicked={([date]) => onDatePicked(date)}
          onRequestClose={closePicker}
          selectButton={calendar.logMeal}
          subtitle={false}
          title={calendar.title}
          visible={mealToLog !== undefined}
        />
      </Portal>
    </>
  );
};

const styles = StyleSheet.create({
  content: { paddingBottom: 48 },
});
