import { buildFiltersConfig, recordTypes, tags as tagGroups } from '@/common/workouts/exerciseFilters';
import type { Option } from '@/common/workouts/options';
import type { Exercise, Filter, RecordType } from '@/common/workouts/types';
import type { ExerciseFilters, ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

/*
 * How the choices of filters and tags are made and read.
 */

export const noTags: ExerciseTagRecord = { mainMuscle: [], equipment: [], movement: [], level: '', mechanics: '' };

/** What a group holds after a value was tapped: one group holds one value, others gain it or lose it. */
export const buildNewTag = (current: string | readonly string[] | undefined, value: string, singleChoice = false) => {
  if (singleChoice) return value;
  const chosen = Array.isArray(current) ? (current as readonly string[]) : [];
  return chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];
};

/** An exercise's own tags, as they are edited. */
export const buildTags = ({ tags = [] }: Pick<Exercise, 'tags'>): ExerciseTagRecord => {
  const namesOf = (group: Filter) => tags.filter(({ type }) => type === group).map(({ name }) => name);
  return {
    mainMuscle: namesOf('mainMuscle'),
    equipment: namesOf('equipment'),
    movement: namesOf('movement'),
    level: namesOf('level')[0] ?? '',
    mechanics: namesOf('mechanics')[0] ?? '',
  };
};

/** One entry a chosen tag. Those that the business has no word for go without a label. */
export const buildTagsArray = (record: Partial<ExerciseTagRecord>, isZarvo: boolean) => {
  const groups = tagGroups(isZarvo);
  return (Object.entries(record) as [keyof ExerciseTagRecord, string | string[]][]).flatMap(([type, chosen]) =>
    [chosen]
      .flat()
      .filter(Boolean)
      .map((name) => ({
        type,
        name,
        label: groups[type]?.value.find(({ value }) => value === name)?.label,
      })),
  );
};

export const buildRecordTypesLabel = (recordType?: RecordType) =>
  recordTypes.value.find(({ value }) => value === recordType)?.label;
export const buildRecordTypesList = (recordType?: RecordType) => ({
  title: recordTypes.title,
  data: recordTypes.value.map((option) => ({ ...option, selected: option.value === recordType })),
});

/** How many values are chosen. `null` for none, which needs no badge. */
export const buildBadgeCount = (filters: ExerciseFilters) => Object.values(filters).flat().length || null;

/** The chosen values in words, by the alphabet. Those that the business doesn't have are left out. */
export const buildChips = (filters: ExerciseFilters, isZarvo: boolean) => {
  const groups = buildFiltersConfig(isZarvo);
  return (Object.entries(filters) as [Filter, string[]][])
    .flatMap(([group, values]) =>
      values.flatMap((value) => {
        const label = groups[group]?.value.find((option) => option.value === value)?.label;
        return label === undefined ? [] : [{ group, value, label }];
      }),
    )
    .sort((one, other) => one.label.localeCompare(other.label));
};

/** As much of the chosen labels as a row has room for. */
export const describeChosen = (options: readonly Option[], chosen: readonly string[]) => {
  const labels = options.filter(({ value }) => chosen.includes(value)).map(({ label }) => label);
  const all = labels.join(', ');
  return all.length > 24 ? `${labels[0]} +${labels.length - 1}` : all;
};
