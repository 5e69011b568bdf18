/**
 * What the sandbox's server knows, one field a feature. Each feature adds its line where its seed stands and fills it
 * with believable data, relative to today; its handlers keep there what the app sends.
 */
// biome-ignore lint/suspicious/noEmptyInterface: every feature adds its field
export interface Business {}

/** Fills a feature's part of the business. Seeds run in the order of the list in `world.ts`. */
export type Seed = (business: Business) => void;
