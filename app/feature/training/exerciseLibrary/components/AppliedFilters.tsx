import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { searchExercises, updateFilter } from '@/feature/training/exerciseLibrary/actions';
import { Chip } from '@/feature/training/exerciseLibrary/components/Chip';
import { buildChips } from '@/feature/training/exerciseLibrary/tags';
import type { ExerciseFilters } from '@/feature/training/exerciseLibrary/types';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  filters: ExerciseFilters;
  isZarvo: boolean;
  updateFilter: (...change: Parameters<typeof updateFilter>) => void;
  searchExercises: (...none: Parameters<typeof searchExercises>) => void;
};

/** The active filters of a list. The user can remove each of them. */
export const AppliedFilters = ({ filters, isZarvo, ...act }: Props) => {
  const chips = useMemo(() => buildChips(filters, isZarvo), [filters, isZarvo]);
  if (!chips.length) return null;
  return (
    <View style={styles.row}>
      <AnimatedLabel style={styles.title}>{strings.manageExercise.library.filtersApplied}</AnimatedLabel>
      {chips.map(({ group, value, label }) => (
        <Chip
          key={`${group} ${value}`}
          label={label}
          onRemove={() => {
            act.updateFilter('filters', group, value);
            act.searchExercises();
          }}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    ...column,
    paddingHorizontal: 16,
    paddingBottom: 8,
  },
  title: { color: colorTable.colors.gray3, fontSize: 14 },
});
