/** The heights of the system's bars at the top and the bottom of the screen. The app also draws behind them. */
export const bars = { ios: { top: 47, bottom: 34 }, android: { top: 32, bottom: 48 } };
