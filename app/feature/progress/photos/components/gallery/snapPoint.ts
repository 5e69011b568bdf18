/** In seconds. A released strip of pages would move on for this time. */
const REACH = 0.25;

/**
 * Returns the point at which a released strip stops: the one nearest to where its speed would carry it. Of two equally near
 * points it is the first.
 */
export const snapPoint = (offset: number, speed: number, points: readonly number[]) => {
  'worklet';
  const end = offset + REACH * speed;
  return points.reduce((best, point) => (Math.abs(end - point) < Math.abs(end - best) ? point : best));
};
