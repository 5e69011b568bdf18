/** What the sandbox's pages put before an address that they have reached, when they tell it to the app. */
export const ADDRESS = 'quillmoor-address:';
