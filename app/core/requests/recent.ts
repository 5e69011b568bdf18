/**
 * The items that were opened last, the newest first, each by what it is asked for by. For a slice that shows one at a time: what was
 * looked at can be read again where no reception is.
 */
export type Recent<Item> = { key: string; item: Item }[];

export const keepRecent = <Item>(held: Recent<Item>, key: string, item: Item, most = 20): Recent<Item> => [
  { key, item },
  ...held.filter((one) => one.key !== key).slice(0, most - 1),
];

export const findRecent = <Item>(held: Recent<Item>, key: string) => held.find((one) => one.key === key)?.item;
