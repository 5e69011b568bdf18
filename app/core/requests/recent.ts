/**
 * The items that were opened last, newest first, with the key by which they are requested. For a slice that shows one item at a
 * time: recently opened items can then be shown without a connection.
 */
export type Recent<Item> = { key: string; item: Item }[];

export const keepRecent = <Item>(held: Recent<Item>, key: string, item: Item, most = 20): Recent<Item> => [
  { key, item },
  ...held.filter((one) => one.key !== key).slice(0, most - 1),
];

export const findRecent = <Item>(held: Recent<Item>, key: string) => held.find((one) => one.key === key)?.item;
