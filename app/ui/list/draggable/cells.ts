import { moveRow } from '@/ui/list/draggable/findPlace';

export type DraggableSection = {
  title: string;
  /** Shown while the section is empty. */
  nullText?: string;
  data?: readonly { id?: string | number; title: string }[];
};

/** The rows of the list: the titles of the sections, and their items. */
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

/** Separates the first section's title from the other cells, because no item can be dragged above it. */
export const extractFirstHeader = ([first, ...rest]: Cell[]) => ({
  header: first?.type === 'CELL_SECTION' ? first : emptyHeader,
  cells: rest,
});

/** Returns the section of a cell, and the cell's position in that section. */
const placeOf = (cells: readonly Cell[], index: number) => {
  const before = cells.slice(0, index);
  const header = before.findLastIndex(({ type }) => type === 'CELL_SECTION');
  return {
    section: before.filter(({ type }) => type === 'CELL_SECTION').length,
    position: index - header - 1,
  };
};

/** Converts a move in the flat list of cells to sections and positions: where the item was, and where it is after the move. */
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
