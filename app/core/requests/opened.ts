/** The item that the user has opened last: its id and, once it is loaded, its data. */
export type Opened<Data> = { id: string; data?: Data };

/** Returns the opened item with its loaded data. Ignores the data if another item has been opened meanwhile. */
export const answerOpened = <Data>(held: Opened<Data> | undefined, id: string, data: Data): Opened<Data> | undefined =>
  held?.id === id ? { id, data } : held;

export const dataOf = <Data>(held: Opened<Data> | undefined, id: string) => (held?.id === id ? held.data : undefined);
