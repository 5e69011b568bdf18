import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { buildFiltersConfig, sortBy as sortGroup } from '@/common/workouts/exerciseFilters';
import type { OptionGroup } from '@/common/workouts/options';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { resetExerciseFilters, searchExercises, updateFilter } from '@/feature/training/exerciseLibrary/actions';
import { ExerciseFilter } from '@/feature/training/exerciseLibrary/components/ExerciseFilter';
import { FilterListItem } from '@/feature/training/exerciseLibrary/components/FilterListItem';
import { searchExercise } from '@/feature/training/exerciseLibrary/selectors';
import { buildBadgeCount, describeChosen } from '@/feature/training/exerciseLibrary/tags';
import type { FilterSection } from '@/feature/training/exerciseLibrary/types';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const texts = strings.manageExercise.library;

type ShownGroup = OptionGroup & { section: FilterSection; type: string; chosen: readonly string[] };

/** The filters and the sort order of the exercises. Each change takes effect at once. */
export const ExerciseRefine = () => {
  const dispatch = useDispatch();
  const { filters, sortBy } = useAppSelector(searchExercise);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state, true)));
  const [openType, setOpenType] = useState<string>();

  const groups: ShownGroup[] = [
    { ...sortGroup, section: 'sortBy', type: 'sortBy', chosen: [sortBy.sortBy] },
    ...Object.entries(buildFiltersConfig(isZarvo)).map(
      ([type, group]): ShownGroup => ({
        ...group,
        section: 'filters',
        type,
        chosen: filters[type as keyof typeof filters] ?? [],
      }),
    ),
  ];
  const open = groups.find(({ type }) => type === openType);
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header
          {...buildHeaderProps({
            headerTitle: texts.filterAndSort,
            headerLeft: <BackButton />,
            headerRight: (
              <NavbarText
                disabled={buildBadgeCount(filters) === null}
                onPress={() => {
                  dispatch(resetExerciseFilters('filters'));
                  dispatch(searchExercises());
                }}
                text={texts.reset}
              />
            ),
          })}
        />
        <Card>
          <ScrollView contentContainerStyle={styles.rows}>
            {groups.map((group) => (
              <View key={group.type}>
                <FilterListItem
                  item={{
                    type: group.type,
                    title: group.title,
                    selectedLabel: describeChosen(group.value, group.chosen) || texts.any,
                  }}
                  onPress={() => setOpenType(group.type)}
                />
                <ListDivider offset={16} />
              </View>
            ))}
          </ScrollView>
        </Card>
        {open && (
          <ExerciseFilter
            onBack={() => setOpenType(undefined)}
            onPress={({ value }) => {
              dispatch(updateFilter(open.section, open.type, value, open.singleChoice));
              dispatch(searchExercises());
            }}
            options={open.value.map((option) => ({ ...option, selected: open.chosen.includes(option.value) }))}
            title={open.title}
          />
        )}
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rows: { ...column, paddingBottom: 24 },
});
