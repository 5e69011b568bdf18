/** The logo that the page shows while the app is on its way. */
export const Splash = { hide: () => document.getElementById('splash')?.remove() };
