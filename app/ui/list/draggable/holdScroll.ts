/** Only browsers need this: on phones, the drag gesture itself stops the list from scrolling. */
export const holdScroll = (_list: unknown, _isHeld: () => boolean) => () => {};
