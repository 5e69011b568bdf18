import { InteractionManager } from 'react-native';

/** In milliseconds. The longest time that rendering may take before other waiting work gets its turn. */
const TURN = 16;

/**
 * Makes lists render further rows in time. In browsers they wait until the page is idle, which never happens during fast
 * scrolling on a slow device, and the list would end in a blank area. With a deadline, rows wait only for a timer.
 */
export const drawInTime = () => InteractionManager.setDeadline(TURN);
