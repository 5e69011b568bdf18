import type { UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import type { SystemTag, TagIcon, TagSection, UserTag } from '@/feature/people/clients/types/tags';

const { systemTags: names, tagSections } = strings.clientFilter;

const tag = (section: TagSection, icon: TagIcon, id: keyof typeof names): SystemTag => ({
  id,
  name: names[id],
  icon,
  section,
});

/** The tags that the server assigns to clients automatically, to show trainers which clients need attention. */
export const systemTags: readonly SystemTag[] = [
  tag('general', 'star', 'newClient'),
  tag('general', 'star', 'birthday'),
  tag('general', 'red', 'inactive'),
  tag('workout', 'red', 'missedWorkouts'),
  tag('workout', 'orange', 'phaseEnding'),
  tag('nutrition', 'red', 'missedNutritionGoal'),
  tag('nutrition', 'orange', 'noMealPlan'),
  tag('messaging', 'red', 'awaitingReply'),
  tag('messaging', 'orange', 'noRecentMessage'),
];

const sections: TagSection[] = ['general', 'workout', 'nutrition', 'messaging'];

/** The sections of a list with all tags: the system tags by subject, then the business's own tags. */
export const convertSystemTagsForSectionRendering = (
  ownTags: readonly UserTag[] = [],
): { title: string; data: readonly (SystemTag | UserTag)[] }[] => [
  ...sections.map((section) => ({
    title: tagSections[section],
    data: systemTags.filter((one) => one.section === section),
  })),
  { title: tagSections.custom, data: ownTags },
];

/** A client's tags as rows. The server may know system tags that this version of the app doesn't. */
export const getTagsDetail = ({ system = [], user = [] }: NonNullable<UserProfile['tags']>) => [
  ...systemTags.filter(({ id }) => system.includes(id)).map(({ icon, name }) => ({ icon, title: name })),
  ...user.map((title) => ({ icon: 'custom' as const, title })),
];
