import { system } from '@/platform/system/system';

/**
 * How near to the left edge a swipe begins that is the screen's, which opens the drawer. Further in it belongs to what can be
 * moved there, but Android keeps the outer half of its edge for the way back.
 */
export const EDGE = system.isAndroid ? 72 : 24;
