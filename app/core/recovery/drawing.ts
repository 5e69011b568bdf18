/** Have the screens failed to be drawn? Then they may do so again wherever the next start leads. */
export const drawing = { hasFailed: false };
