/**
 * The records of an answer's list that have all that none may lack: an odd one costs itself, never the list. An answer
 * without its list is a failure, and not an empty list.
 */
export const readList = <Item extends object>(list: Item[] | undefined, ...needed: (keyof Item)[]): Item[] => {
  if (!Array.isArray(list)) throw new Error('The answer lacks its list');
  return list.filter((item) => needed.every((name) => item[name] !== undefined));
};
