import { useCallback, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { DisplayDayMonthFormat, getFormattedDate } from '@/common/dates/dateHelpers';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { constructData } from '@/common/graphs/nutritionGraph';
import { getCurrentStartEnd, getNextStartEnd, getPastStartEnd } from '@/common/graphs/windows';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { ScreenProps } from '@/common/navigation/types';
import { calculateMacroSplit } from '@/common/nutrition/foods';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { getNutritionGraphData } from '@/feature/nutrition/dailyNutrition/actions';
import { MacroDetail } from '@/feature/nutrition/dailyNutrition/components/MacroDetail';
import { NutritionDetail } from '@/feature/nutrition/dailyNutrition/components/NutritionDetail';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';
import { useAddMeal } from '@/feature/nutrition/mealTracker/useAddMeal';
import { fetchGoals } from '@/feature/progress/goals/actions';
import { GoalTile } from '@/feature/progress/goals/components/tile/GoalTile';
import { getTileData } from '@/feature/progress/goals/goalHelpers';
import { findNutritionGoal } from '@/feature/progress/goals/selectors';
import { EmptyGraph } from '@/feature/progress/graphs/components/EmptyGraph';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PrimaryContainer } from '@/ui/buttons/PrimaryContainer';
import { DayNavigation } from '@/ui/calendar/dayStrip/DayNavigation';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const WEEKS = 2;
const texts = strings.nutrition.graph;
const nutrients = [
  { name: 'calories', target: 'caloricGoal', title: texts.calories },
  { name: 'proteins', target: 'proteinGrams', title: texts.protein },
  { name: 'carbs', target: 'carbsGrams', title: texts.carbs },
  { name: 'fats', target: 'fatGrams', title: texts.fat },
] as const;

/** What a client has eaten over some weeks, compared with the goal. */
export function NutritionGraph({ route: { params } }: ScreenProps<'NutritionGraph'>) {
  const dispatch = useDispatch();
  const addMeal = useAddMeal();
  const userID = useAppSelector(User.getClientContext);
  const units = useAppSelector(Units.units);
  const canAdd = useAppSelector(canManageFood);
  const goal = useAppSelector((state) => findNutritionGoal(state, userID));
  const { startDate, endDate, nutrition, inProgress } = useAppSelector(({ nutritionReducer }) => nutritionReducer);
  const [asked, setAsked] = useState(params);
  // The date range from which the "back" and "forward" buttons count. While a new range is loading, this is already the new
  // range, so that two quick presses move by two ranges.
  const shown = startDate && !inProgress ? { startDate, endDate } : asked;

  const show = (window: typeof asked) => {
    setAsked(window);
    dispatch(inPlace(getNutritionGraphData(window.startDate, window.endDate)));
  };
  const load = () => {
    show(shown);
    dispatch(fetchGoals(userID, false));
  };
  const loadOnFocus = useEffectEvent(load);
  useFocusEffect(useCallback(() => loadOnFocus(), []));

  const current = getCurrentStartEnd(WEEKS);
  const graph = constructData(nutrition, startDate);
  const window = { numberOfWeek: WEEKS, startDate };
  const split = calculateMacroSplit(goal?.proteinGrams ?? 0, goal?.carbsGrams ?? 0, goal?.fatGrams ?? 0);

  const drawGraphs = () => {
    if (!startDate) return !inProgress && <NullScreen onRetry={load} type={NullScreen.Type.Connection} />;
    if (!nutrition.length) return <EmptyGraph />;
    return (
      <>
        {nutrients.map(({ name, target, title }) => (
          <NutritionDetail
            {...window}
            colorValues={graph[`${name}Colors`]}
            dataValues={graph[name]}
            goalStarValues={graph[`${name}StarValues`]}
            goalValue={goal?.[target]}
            goalValueDeviation={goal?.nutritionDeviation}
            key={name}
            title={title}
          />
        ))}
        <MacroDetail
          {...window}
          carbsGoal={split.carbsPercent}
          colorValues={graph.macrosColors}
          dataValues={graph.macros}
          fatGoal={split.fatPercent}
          proteinGoal={split.proteinPercent}
          title={texts.macros}
        />
      </>
    );
  };
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle: texts.title, headerLeft: <CloseButton /> })} />
      <View style={styles.body}>
        <View style={styles.navigation}>
          <DayNavigation
            disableInteractionRight={shown.endDate >= current.endDate}
            isToday={shown.startDate === current.startDate}
            onBack={() => show(getPastStartEnd(shown.startDate, WEEKS))}
            onForward={() => show(getNextStartEnd(shown.endDate, WEEKS))}
            onToday={() => show(current)}
            title={`${getFormattedDate(shown.startDate, DisplayDayMonthFormat)} – ${getFormattedDate(shown.endDate, DisplayDayMonthFormat)}`.toUpperCase()}
            titleStyles={styles.title}
          />
        </View>
        <ScrollView contentContainerStyle={styles.content}>
          {goal && (
            <View style={styles.goal}>
              <GoalTile disabled noBackground goal={getTileData([goal], units.unitWeight)[0]} />
            </View>
          )}
          {drawGraphs()}
        </ScrollView>
        {canAdd && (
          <PrimaryContainer>
            <TalkingHeadPosition />
            <PrimaryButton
              onPress={() => addMeal(getCurrentDate())}
              text={strings.mealTrackerStrings.mealsList.addMeal.toUpperCase()}
            />
          </PrimaryContainer>
        )}
        {startDate ? <ProgressLayoutOverlay refreshing={inProgress} /> : <FullScreenLoader inProgress={inProgress} />}
      </View>
    </View>
  );
}

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  body: { flex: 1 },
  navigation: { ...column, paddingLeft: 16, paddingRight: 8, paddingVertical: 4 },
  title: { fontSize: 17, fontWeight: 'bold', color: dark },
  // Removes the padding of the screen, because the tile has its own.
  goal: { marginHorizontal: -16 },
  // Leaves room to scroll the last graph out from under the button.
  content: { flexGrow: 1, gap: 24, paddingHorizontal: 16, paddingBottom: 24 },
});
