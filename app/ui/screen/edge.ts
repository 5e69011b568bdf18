import { system } from '@/platform/system/system';

/**
 * The width of the area at the left edge where a swipe opens the drawer. A swipe that begins further to the right moves other
 * components. On Android the area is wider, because the system uses its outer half for the back gesture.
 */
export const EDGE = system.isAndroid ? 72 : 24;
