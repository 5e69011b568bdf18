import { InteractionManager } from 'react-native';

/** In milliseconds. The longest time that rendering may take before other waiting work gets its turn. */
const TURN = 16;

/**
 * Makes lists render further rows in time. In browsers, lists wait until the page is idle. During fast scrolling on a slow
 * device that never happens, and the list would end in a blank area. With a deadline, lists wait only for a short timer.
 */
export const drawInTime = () => InteractionManager.setDeadline(TURN);
