/** How far the clock reaches into each system's screen, and the buttons or the line below. The app draws behind both. */
export const bars = { ios: { top: 47, bottom: 34 }, android: { top: 32, bottom: 48 } };
