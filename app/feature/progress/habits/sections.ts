import type { GroupSettings } from '@/common/group/types';
import { strings } from '@/core/strings/strings';
import { LIST } from '@/feature/progress/habits/catalogue';
import { HABIT_CATEGORIES, HABIT_TYPES, type HabitCustomType } from '@/feature/progress/habits/types';

type Row = { key: string; type: string; name: string; customType?: HabitCustomType };
type Section = { key: string; title: string; rows: Row[] };

type Permission = NonNullable<GroupSettings['permission']>;
const titles = strings.habit.title;

/** Returns the habits that the business offers, grouped by tag and sorted by the tag's id. Habits without a tag come last. */
export const buildMasterSections = (masterHabits: readonly HabitCustomType[]): Section[] => {
  const sections = new Map<number, Section>();
  for (const customType of masterHabits) {
    const { customTypeID, name, tag } = customType;
    const tagID = tag?.id ?? Number.POSITIVE_INFINITY;
    const title = tag?.name?.toUpperCase() || (tag?.fromHQ ? titles.hq : titles.masterCustom);
    const section = sections.get(tagID) ?? { key: `tag ${tagID}`, title, rows: [] };
    section.rows.push({ key: String(customTypeID), type: HABIT_TYPES.customHabit, name, customType });
    sections.set(tagID, section);
  }
  return [...sections].sort(([one], [other]) => one - other).map(([, section]) => section);
};

/** Returns the built-in habits that the business has enabled. */
export const buildLibrarySections = (permission: Permission = {}): Section[] => {
  const { nutritionPortionGuides, nutrition, activeLiving, mindfulness, sleep } = HABIT_CATEGORIES;
  const isShown: Partial<Record<string, boolean>> = {
    [nutritionPortionGuides]: permission.showSystemHabitsPortionGuids,
    [nutrition]: permission.showSystemHabitsNutrition,
    [activeLiving]: permission.showSystemHabitsActiveLiving,
    [mindfulness]: permission.showSystemHabitsMindfulness,
    [sleep]: permission.showSystemHabitsSleep,
  };
  if (!permission.showSystemHabitsLibrary) return [];
  return LIST.filter(({ category }) => isShown[category]).map(({ category, title, items }) => ({
    key: category,
    title: title.toUpperCase(),
    rows: items.map((item) => ({ key: item.type, type: item.type, name: item.title })),
  }));
};
