import { useMemo } from 'react';
import { isFoundIn } from '@/common/search/plainSigns';

/** The records in whose text the search is found, whatever its case. Blanks alone leave out records without a text. */
export const searchData = <Item extends object>(
  list: Item[],
  field: keyof Item | ((item: Item) => string),
  search: string,
) => {
  if (!search) return list;
  const wanted = search.trim();
  return list.filter((item) => {
    const text: unknown = typeof field === 'function' ? field(item) : item[field];
    return typeof text === 'string' && isFoundIn(text, wanted);
  });
};

/** `field` names a text of the records, or is a function that stays the same from one drawing to the next. */
export const useSearchData = <Item extends object>(
  list: Item[],
  field: keyof Item | ((item: Item) => string),
  search: string,
) => useMemo(() => searchData(list, field, search), [list, field, search]);
