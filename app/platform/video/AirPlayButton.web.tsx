/** Renders nothing: browsers have their own button for TVs. */
export const AirPlayButton = () => null;
