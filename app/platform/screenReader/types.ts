/**
 * Has an iPhone read a text out. Android and browsers read live regions by themselves, which iPhones don't know: what is
 * to be heard needs both. With a high priority nothing interrupts it, not even the screen that opens at the same moment.
 * A queued one waits until what is being said has ended.
 */
export type Announce = (text: string, way?: 'high' | 'queued') => void;
