/** What a chart shows about a selected point: its day and its formatted value. `id` is the entry that the point stands for. */
export type GraphMarker = { id: number | string; date: string; value: string; units: string };

/** A point of a chart. `x` is a number of days. */
export type GraphPoint = { x: number; y: number; marker: GraphMarker };
