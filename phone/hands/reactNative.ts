/* Replaces React Native for the gesture library's browser code, which uses only these functions. */

export const Platform = { OS: 'web', select: (from: Record<string, unknown>) => from.web ?? from.default };
export const PixelRatio = { get: () => 1 };
export const findNodeHandle = (view: unknown) => view;
