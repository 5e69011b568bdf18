/** How long a row of pages would move on after a swipe, in seconds. */
const REACH = 0.25;

/**
 * Returns the point at which a row of pages stops after a swipe: the one nearest to where its speed would carry the row. If two
 * points are equally near, returns the first.
 */
export const snapPoint = (offset: number, speed: number, points: readonly number[]) => {
  'worklet';
  const end = offset + REACH * speed;
  return points.reduce((best, point) => (Math.abs(end - point) < Math.abs(end - best) ? point : best));
};
