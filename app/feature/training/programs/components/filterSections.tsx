import type { ComponentType, ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { Option } from '@/common/workouts/options';
import { strings } from '@/core/strings/strings';
import { FilterChip } from '@/feature/training/programs/components/FilterChip';
import type { PlanWorkoutFilter } from '@/feature/training/programs/phases/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { SelectableItem as ClassicItem } from '@/ui/list/SelectableItem';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';

/** A part of the filter, with its options and the selected values. */
type Inputs<Name extends keyof PlanWorkoutFilter> = {
  filters: readonly Option[];
  appliedFilter: PlanWorkoutFilter[Name];
  onSelect: (filter: Pick<PlanWorkoutFilter, Name>) => void;
};

/** A part of the filter as a section of a list. */
export type FilterSection = {
  title: string;
  data: readonly Option[][];
  keyExtractor: (row: Option[]) => string;
  renderItem: (info: { item: Option[] }) => ReactElement;
  ItemSeparatorComponent?: ComponentType;
};

const { titles } = strings.onDemandFilter;
const keyExtractor = (row: Option[]) => row.map(({ label }) => label).join('');
const useTitle = (title: string) => (useFeatureFlags().allowTotalRedesign ? title : title.toUpperCase());

const Divider = () => <ListDivider offset={16} />;

/** Returns a section with one row for each option. Selected options have a mark. */
const useOptions = (
  title: string,
  filters: readonly Option[],
  isSelected: (value: string) => boolean,
  select: (value: string) => void,
  singleSelect: boolean,
): FilterSection => {
  const { allowTotalRedesign } = useFeatureFlags();
  return {
    title: useTitle(title),
    data: filters.map((option) => [option]),
    keyExtractor,
    renderItem: ({ item: [{ label, value }] }) => {
      const row = { onPress: () => select(value), selected: isSelected(value), text: label };
      return allowTotalRedesign ? (
        <SelectableItem {...row} singleSelect={singleSelect} />
      ) : (
        <ClassicItem {...row} accessibilityRole={singleSelect ? 'radio' : 'checkbox'} />
      );
    },
    ItemSeparatorComponent: Divider,
  };
};

export const useSortFilters = ({ filters, appliedFilter, onSelect }: Inputs<'sort'>) =>
  useOptions(
    titles.sort,
    filters,
    (value) => value === appliedFilter,
    (value) => onSelect({ sort: value as PlanWorkoutFilter['sort'] }),
    true,
  );

export const useEquipmentFilters = ({ filters, appliedFilter, onSelect }: Inputs<'equipments'>) =>
  useOptions(
    titles.equipment,
    filters,
    (value) => appliedFilter.includes(value),
    (value) => {
      const others = appliedFilter.filter((chosen) => chosen !== value);
      onSelect({ equipments: others.length < appliedFilter.length ? others : [...appliedFilter, value] });
    },
    false,
  );

export const useDurationFilter = ({ filters, appliedFilter, onSelect }: Inputs<'duration'>): FilterSection => {
  const { allowTotalRedesign } = useFeatureFlags();
  const perRow = allowTotalRedesign ? 3 : 2;
  const rows = Array.from({ length: Math.ceil(filters.length / perRow) }, (_, index) =>
    filters.slice(index * perRow, (index + 1) * perRow),
  );
  return {
    title: useTitle(titles.duration),
    data: rows,
    keyExtractor,
    renderItem: ({ item }) => (
      <View style={styles.chips}>
        {item.map(({ label, value }) => {
          const active = value === appliedFilter;
          return (
            <FilterChip
              active={active}
              key={value}
              label={label}
              onPress={() => onSelect({ duration: active ? null : value })}
            />
          );
        })}
      </View>
    ),
  };
};

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 6 },
});
