/**
 * Has an iPhone read a text out. Android and browsers read live regions by themselves, which iPhones don't know: what is
 * to be heard needs both. With a high priority nothing interrupts it, not even the screen that opens at the same moment.
 */
export type Announce = (text: string, priority?: 'high') => void;
