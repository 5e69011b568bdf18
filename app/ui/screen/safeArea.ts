/** The edges of a `SafeAreaView`, as a list or as a record with a mode for each edge. */
export const EDGE = { TOP: 'top', BOTTOM: 'bottom', LEFT: 'left', RIGHT: 'right' } as const;

export const EDGE_MODE = {
  OFF: 'off',
  /** Adds the inset to the view's own padding. */
  ADDITIVE: 'additive',
  /** Uses the larger of the inset and the padding. */
  MAXIMUM: 'maximum',
} as const;
