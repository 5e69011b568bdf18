import { moveRow } from '@/ui/list/draggable/findPlace';

export type DraggableSection = {
  title: string;
  /** Shown while the section is empty. */
  nullText?: string;
  data?: readonly { id?: string | number; title: string }[];
};

/** What the list shows: the sections' titles and their items in one row. */
export type SectionCell = { key: string; type: 'CELL_SECTION'; title: string; nullText?: string };
export type ItemCell = { key: string; type: 'CELL_ITEM'; title: string };
export type Cell = SectionCell | ItemCell;

export const formatSectionDataToList = (sections: readonly DraggableSection[] = []) =>
  sections.flatMap(({ title, nullText, data = [] }): Cell[] => [
    { key: `cell_section_${title}`, type: 'CELL_SECTION', title, nullText },
    ...data.map(
      (item): ItemCell => ({
        key: item.id ? String(item.id) : `cell_item_${item.title}`,
        type: 'CELL_ITEM',
        title: item.title,
      }),
    ),
  ]);

const emptyHeader: SectionCell = { key: 'emptyHeader', type: 'CELL_SECTION', title: '' };

/** The first section's title can't be dragged past, so it stands apart from the cells. */
export const extractFirstHeader = ([first, ...rest]: Cell[]) => ({
  header: first?.type === 'CELL_SECTION' ? first : emptyHeader,
  cells: rest,
});

/** Which section a cell lies in, and how many items of it come before. */
const placeOf = (cells: readonly Cell[], index: number) => {
  const before = cells.slice(0, index);
  const header = before.findLastIndex(({ type }) => type === 'CELL_SECTION');
  return {
    section: before.filter(({ type }) => type === 'CELL_SECTION').length,
    position: index - header - 1,
  };
};

/** A move among the cells in terms of the sections, as it shows once it is done. */
export const getMoveEvent = (cells: readonly Cell[], from = 0, to = 0) => {
  const start = placeOf(cells, from);
  const end = placeOf(moveRow(cells, { from, to }), to);
  return {
    fromSection: start.section,
    fromPosition: start.position,
    toSection: end.section,
    toPosition: end.position,
  };
};
