import type { ImageSourcePropType } from 'react-native';
import { type IconName, icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { groupIconImages } from '@/feature/community/groups/images';

/** `iconStr` is the key that is stored with a group, `name` is the icon's name for users. */
export type GroupIcon = { icon: ImageSourcePropType; iconStr: string; name: string };

const keyOf = (name: string) => `ql-emoji-${name}`;

/** All icons that a group can have, in the order of the icon list. */
export const iconArray: readonly GroupIcon[] = Object.entries(groupIconImages).map(([name, icon]) => ({
  icon,
  iconStr: keyOf(name),
  name: name.replace(/_/g, ' ').replace(/\d/, ''),
}));
export const defaultIcon: GroupIcon = { icon: groupIconImages.lion, iconStr: keyOf('lion'), name: 'lion' };

/** Icon names that can't be converted automatically, because they have no separator between their words. */
const glyphNames: Record<string, IconName> = { facepunch: 'facePunch' };
const glyphOf = (name: string) =>
  icons[glyphNames[name] ?? (name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase()) as IconName)];

/** The same icons as glyphs, for the redesigned look. */
export const groupIconMap: Record<string, IconDefinition | undefined> = Object.fromEntries(
  Object.keys(groupIconImages).map((name) => [keyOf(name), glyphOf(name)]),
);
export const groupDefaultIcon: IconDefinition = icons.lion;

export const findGroupIcon = (key?: string) => iconArray.find(({ iconStr }) => iconStr === key) ?? defaultIcon;
export const findGroupGlyph = (key = '') => groupIconMap[key] ?? groupDefaultIcon;
