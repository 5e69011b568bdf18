/**
 * Makes an iPhone read a text out. iPhones don't support live regions, which Android and browsers read by themselves, so an
 * announcement needs both. With "high", nothing interrupts the text, not even a screen that opens at the same time. A "queued"
 * text waits until the current speech has ended.
 */
export type Announce = (text: string, way?: 'high' | 'queued') => void;
