/** A phone's list is held by the drag itself. */
export const holdScroll = (_list: unknown, _isHeld: () => boolean) => () => {};
