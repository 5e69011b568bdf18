import type { SettingsBlock, SettingsRow, SettingsSection } from '@/ui/settings/types';

export type VisibleSection = Omit<SettingsSection, 'data' | 'renderItem'> & {
  data: (SettingsRow | SettingsBlock)[];
  draw: SettingsSection['renderItem'];
};

/** Returns the sections and rows that aren't hidden. A section keeps its heading even if all its rows are hidden. */
export const findVisible = (sections: SettingsSection[]): VisibleSection[] =>
  sections
    .filter(({ hide }) => !hide)
    .map(({ renderItem, data, ...section }) => ({
      ...section,
      // The section's `renderItem` is renamed, because the list would call a function with this name itself, with other
      // arguments.
      draw: renderItem,
      data: (data as SettingsBlock[]).filter(({ hide }) => !hide),
    }));
