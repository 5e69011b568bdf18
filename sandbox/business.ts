/**
 * All data of the sandbox's server. Each feature adds its fields to this interface in its seed file, and fills them with
 * realistic data, relative to today. The feature's handlers store what the app sends in the same fields.
 */
// biome-ignore lint/suspicious/noEmptyInterface: each feature adds its own fields
export interface Business {}

/** Fills a feature's part of the data. Seeds run in the order of the list in `world.ts`. */
export type Seed = (business: Business) => void;
