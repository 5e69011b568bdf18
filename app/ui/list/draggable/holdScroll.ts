/** Does nothing on phones, where the drag gesture itself stops the list from scrolling. */
export const holdScroll = (_list: unknown, _isHeld: () => boolean) => () => {};
