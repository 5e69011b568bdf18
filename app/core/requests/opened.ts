/**
 * The item that was opened last. Opening an item replaces the previous one at once. `data` is missing while the item is
 * loading, or after that has failed.
 */
export type Opened<Data> = { id: string; data?: Data };

/** Stores the response, unless another item has been opened meanwhile. */
export const answerOpened = <Data>(held: Opened<Data> | undefined, id: string, data: Data): Opened<Data> | undefined =>
  held?.id === id ? { id, data } : held;

export const dataOf = <Data>(held: Opened<Data> | undefined, id: string) => (held?.id === id ? held.data : undefined);
