/** The logo that the page shows while the app loads. */
export const Splash = { hide: () => document.getElementById('splash')?.remove() };
