import { useMemo } from 'react';
import { isFoundIn } from '@/common/search/plainSigns';

/**
 * Returns the records whose text contains the search text, in upper or lower case. If the search text has only spaces, returns
 * all records that have a text.
 */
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

/**
 * Returns the records that match the search. `field` is the name of the property with their text, or a function that returns
 * the text. The function must stay the same between renders.
 */
export const useSearchData = <Item extends object>(
  list: Item[],
  field: keyof Item | ((item: Item) => string),
  search: string,
) => useMemo(() => searchData(list, field, search), [list, field, search]);
