import type { SettingsBlock, SettingsRow, SettingsSection } from '@/ui/settings/types';

export type VisibleSection = Omit<SettingsSection, 'data' | 'renderItem'> & {
  data: (SettingsRow | SettingsBlock)[];
  draw: SettingsSection['renderItem'];
};

/** What isn't hidden. A section whose rows are all hidden keeps its head. */
export const findVisible = (sections: SettingsSection[]): VisibleSection[] =>
  sections
    .filter(({ hide }) => !hide)
    .map(({ renderItem, data, ...section }) => ({
      ...section,
      // The list would take a `renderItem` for its own, which is given more than the entry.
      draw: renderItem,
      data: (data as SettingsBlock[]).filter(({ hide }) => !hide),
    }));
