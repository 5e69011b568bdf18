/**
 * What is shown of the one item that was opened last. Its request begins it, so nothing of the item before stays; without
 * data the answer is on its way, or it failed.
 */
export type Opened<Data> = { id: string; data?: Data };

/** The answer for an item that was left meanwhile comes too late. */
export const answerOpened = <Data>(held: Opened<Data> | undefined, id: string, data: Data): Opened<Data> | undefined =>
  held?.id === id ? { id, data } : held;

export const dataOf = <Data>(held: Opened<Data> | undefined, id: string) => (held?.id === id ? held.data : undefined);
