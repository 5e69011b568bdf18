/** The prefix with which the sandbox's pages report their address to the app. */
export const ADDRESS = 'quillmoor-address:';
