import { buildFiltersConfig, recordTypes, tags as tagGroups } from '@/common/workouts/exerciseFilters';
import type { Option } from '@/common/workouts/options';
import type { Exercise, Filter, RecordType } from '@/common/workouts/types';
import type { ExerciseFilters, ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

/* Functions that change and describe the selected filters and tags. */

export const noTags: ExerciseTagRecord = { mainMuscle: [], equipment: [], movement: [], level: '', mechanics: '' };

/**
 * Returns the values of a group after a press on one of them. In a single-choice group, the value replaces the old one.
 * Otherwise it is added or removed.
 */
export const buildNewTag = (current: string | readonly string[] | undefined, value: string, singleChoice = false) => {
  if (singleChoice) return value;
  const chosen = Array.isArray(current) ? (current as readonly string[]) : [];
  return chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value];
};

/** Converts an exercise's tags into the format of the editor. */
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

/** Returns one entry for each selected tag. If the business has no label for a tag, `label` is missing. */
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

/** Returns the number of selected filter values for the badge. `null` hides the badge if none is selected. */
export const buildBadgeCount = (filters: ExerciseFilters) => Object.values(filters).flat().length || null;

/** Returns the selected values with their labels, sorted by label. Leaves out values that the business doesn't have. */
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

/** Returns the selected labels. If they are too long for a row, returns the first one and the number of others. */
export const describeChosen = (options: readonly Option[], chosen: readonly string[]) => {
  const labels = options.filter(({ value }) => chosen.includes(value)).map(({ label }) => label);
  const all = labels.join(', ');
  return all.length > 24 ? `${labels[0]} +${labels.length - 1}` : all;
};
