import { InteractionManager } from 'react-native';

/** Milliseconds that the drawing may take before it makes room for what else is waiting. */
const TURN = 16;

/**
 * In the browser, a list's further rows wait until the page is idle, which it isn't while somebody scrolls fast on a slow
 * machine: the list would end in a blank. With a deadline they wait for no more than a timer.
 */
export const drawInTime = () => InteractionManager.setDeadline(TURN);
