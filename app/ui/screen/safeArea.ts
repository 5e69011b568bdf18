/** For the `edges` of a `SafeAreaView`: a list of these, or a record that gives each its mode. */
export const EDGE = { TOP: 'top', BOTTOM: 'bottom', LEFT: 'left', RIGHT: 'right' } as const;

export const EDGE_MODE = {
  OFF: 'off',
  /** The inset comes on top of the view's own padding. */
  ADDITIVE: 'additive',
  /** The larger of the two. */
  MAXIMUM: 'maximum',
} as const;
