/**
 * Makes an iPhone read a text out. Android and browsers read live regions by themselves, but iPhones don't support
 * these, so a text for all users needs both. With "high", nothing interrupts the text, not even a screen that opens at
 * the same time. A "queued" text waits until the current speech has ended.
 */
export type Announce = (text: string, way?: 'high' | 'queued') => void;
