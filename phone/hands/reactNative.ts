/* What the gesture library's half for browsers asks of React Native. */

export const Platform = { OS: 'web', select: (from: Record<string, unknown>) => from.web ?? from.default };
export const PixelRatio = { get: () => 1 };
export const findNodeHandle = (view: unknown) => view;
