/** What a chart tells of a point: the entry that it stands for, its day, and its value as it is read. */
export type GraphMarker = { id: number | string; date: string; value: string; units: string };

/** A point of a chart whose `x` counts days. */
export type GraphPoint = { x: number; y: number; marker: GraphMarker };
