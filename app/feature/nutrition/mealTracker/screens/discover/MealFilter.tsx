import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { getExcludeByDietaryPreference, isOwnTag } from '@/common/nutrition/dietaryPreferences';
import { getInitialFilters, type MealFilterForm, readFilterForm } from '@/common/nutrition/mealFilterForm';
import { countSelectedFilters, type MealFilters } from '@/common/nutrition/mealFilters';
import { type DietaryPreference, type Exclude, mealPlanOptions } from '@/common/nutrition/mealPlanOptions';
import { mealTimeframesSelectData } from '@/common/nutrition/mealTimeframes';
import { noFilters } from '@/common/nutrition/noFilters';
import { MealFilterScreenType } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getMealFilters, setMealFilters } from '@/feature/nutrition/mealTracker/mealFilters';
import { FilterOption } from '@/feature/nutrition/mealTracker/screens/discover/components/FilterOption';
import { MealFilterFitGoalSwitch } from '@/feature/nutrition/mealTracker/screens/discover/components/MealFilterFitGoalSwitch';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Option = { value: string; label: string };
type Group = { field: keyof MealFilters; options: readonly Option[]; isSingle?: boolean };

const texts = strings.mealTrackerStrings.mealFilters;
const { noPreferences, ...preferences } = mealPlanOptions.dietaryPreference;

const groups: Group[] = [
  { field: 'mealTypes', options: mealTimeframesSelectData },
  { field: 'prepTime', options: Object.values(mealPlanOptions.prepTime), isSingle: true },
  { field: 'dietaryPreference', options: Object.values(preferences) },
  { field: 'excludes', options: Object.values(mealPlanOptions.exclude) },
  { field: 'tags', options: Object.values(mealPlanOptions.tags).filter(({ value }) => isOwnTag(value)) },
];
const sides: Group = { field: 'sides', options: Object.values(mealPlanOptions.sides) };

type Ticked = Record<string, boolean | undefined>;

/** The filters of a list of recipes. They apply after a press on "Apply". */
export function MealFilter({ route: { params } }: ScreenProps<'MealFilter'>) {
  const { type } = params;
  const dispatch = useDispatch();
  const stored = useAppSelector(getMealFilters(type));
  const {
    values: form,
    change,
    save,
    leave,
  } = useEditor<MealFilterForm>({
    name: 'mealFilter',
    id: type,
    record: getInitialFilters(stored),
    onSave: () => apply(),
  });
  const filters = readFilterForm(form);
  const isSwap = type === MealFilterScreenType.swapMeal;
  // Foods that the selected dietary preference excludes can't be included.
  const locked = getExcludeByDietaryPreference(filters.dietaryPreference as DietaryPreference[]);

  const toggle = ({ field, isSingle }: Group, value: string) => {
    const { [value]: isTicked, ...others }: Ticked = form[field];
    change({ [field]: { ...(!isSingle && others), ...(!isTicked && { [value]: true }) } });
  };
  const apply = () => {
    // Reloads the list only if the filters have changed.
    if (JSON.stringify(readFilterForm(getInitialFilters(stored))) !== JSON.stringify(filters)) {
      dispatch(setMealFilters(filters, type));
    }
    dispatch(navigateBack());
  };
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: texts.title,
          headerLeft: <CloseButton onPress={leave} />,
          headerRight: <PrimaryText onPress={save} text={strings.navbar.apply} />,
        })}
      />
      <Card>
        <ScrollView contentContainerStyle={styles.content}>
          {isSwap && <MealFilterFitGoalSwitch />}
          <View style={styles.clear}>
            <LinkButton
              disabled={!countSelectedFilters(filters)}
              onPress={() => change(getInitialFilters(noFilters))}
              text={texts.clear}
            />
          </View>
          {[...groups, ...(isSwap ? [sides] : [])].map((group) => (
            <View key={group.field}>
              <ListSection title={texts.groups[group.field]} />
              {group.options.map(({ value, label }) => {
                const isLocked = group.field === 'excludes' && locked.includes(value as Exclude);
                return (
                  <View key={value}>
                    <FilterOption
                      disabled={isLocked}
                      multiple={!group.isSingle}
                      onPress={() => toggle(group, value)}
                      selected={isLocked || !!(form[group.field] as Ticked)[value]}
                      title={label}
                    />
                    <ListDivider offset={16} />
                  </View>
                );
              })}
            </View>
          ))}
        </ScrollView>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 32 },
  clear: { alignItems: 'flex-end', paddingHorizontal: 16, paddingVertical: 8 },
});
