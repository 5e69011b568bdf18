/** Browsers have their own ways to a TV. */
export const AirPlayButton = () => null;
