import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { createGroceryList } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { DayMealsList } from '@/feature/nutrition/mealPlanner/components/grocery/DayMealsList';
import { GroceryListHeader } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryListHeader';
import { NumberOfPeopleMenu } from '@/feature/nutrition/mealPlanner/components/grocery/NumberOfPeopleMenu';
import { useHint } from '@/feature/nutrition/mealPlanner/components/grocery/useHint';
import { type MealSelection, prepareMealsForServer, selectMeals } from '@/feature/nutrition/mealPlanner/mealSelection';
import { getGroceryListStatus } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { getMealPlanAllDays, getMealPlanMealsByDays } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { alert } from '@/platform/alert/alert';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { GUIDE_GROCERY_LIST_SELECT_DAY } from '@/ui/guide/types/names';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { ListTitle } from '@/ui/list/ListTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { cancelGeneratingListAlert, groceryListSettings: texts } = strings.mealPlannerStrings.groceryList;
const { cancel, ok, proceed } = strings.dialogs;
const nothing: MealSelection & { numberOfPeople: number } = { numberOfPeople: 1 };

/** The form for a new grocery list: the number of people and the meals. */
export const GroceryListSettings = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const days = useAppSelector(getMealPlanAllDays(userID));
  const [held, hold, entries] = useWorkflow('groceryList', String(userID), nothing);
  const [isSaving, press] = useSaving(entries);
  const selection = selectMeals(useAppSelector(getMealPlanMealsByDays(userID)), held, hold);
  const isBusy = useAppSelector(getGroceryListStatus) === Status.Loading || isSaving;
  const { numberOfPeople } = held;
  const hint = useHint(GUIDE_GROCERY_LIST_SELECT_DAY);

  const generate = () => {
    const mealTemplates = prepareMealsForServer(days, selection.selected);
    if (mealTemplates.length) return press(() => dispatch(createGroceryList({ numberOfPeople, mealTemplates })));
    const { subtitle, title } = texts.generateAlert;
    alert.show({ title, message: subtitle, buttons: [{ text: ok }] });
  };
  const ask = (leave: () => void) =>
    alert.show({
      title: cancelGeneratingListAlert.title,
      message: cancelGeneratingListAlert.subtitle,
      buttons: [
        { text: cancel, style: 'cancel' },
        { text: proceed, style: 'destructive', onPress: leave },
      ],
    });
  useUnsaved(() => held !== nothing, { entries, ask });
  const leave = () => dispatch(navigateBack());
  return (
    <View style={styles.screen}>
      <GroceryListHeader disabled={isBusy} onBack={() => (isSaving ? leave() : ask(leave))} onGenerate={generate} />
      <Card>
        <FlatList
          contentContainerStyle={styles.list}
          data={days}
          extraData={selection.selected}
          keyExtractor={String}
          ListFooterComponent={<AnimatedLabel style={styles.text}>{texts.chooseDaysOrMeals}</AnimatedLabel>}
          ListHeaderComponent={
            <View>
              <View style={styles.people}>
                <ListTitle>{texts.numOfPeople}</ListTitle>
                <NumberOfPeopleMenu onSelect={(people) => hold({ numberOfPeople: people })} value={numberOfPeople} />
              </View>
              <ListDivider offset={16} />
              <AnimatedLabel style={styles.text}>{texts.numOfPeopleDesc}</AnimatedLabel>
              <View {...hint} style={styles.title}>
                <ListSectionTitle text={texts.selectDaysOrMeals} />
              </View>
              <ListDivider offset={16} />
            </View>
          }
          renderItem={({ item: day }) => (
            <DayMealsList
              day={day}
              isDaySelected={selection.isDaySelected(day)}
              isMealSelected={selection.isMealSelected(day)}
              onDaySwitch={selection.onDaySwitch(day)}
              onMealPress={selection.onMealSelect(day)}
            />
          )}
        />
        <FullScreenLoader inProgress={isBusy} overlayColor={colorTable.colors.white} />
      </Card>
    </View>
  );
};

const { gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  list: column,
  people: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: 16,
  },
  text: { padding: 16, fontSize: 14, color: gray3 },
  title: { paddingBottom: 8 },
});
