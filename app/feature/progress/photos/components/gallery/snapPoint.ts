/** Seconds that a strip which is let go runs on at its speed, as far as its resting place is concerned. */
const REACH = 0.25;

/** Where a strip comes to rest: at the point nearest to where its speed would carry it, the first of two equally near ones. */
export const snapPoint = (offset: number, speed: number, points: readonly number[]) => {
  'worklet';
  const end = offset + REACH * speed;
  return points.reduce((best, point) => (Math.abs(end - point) < Math.abs(end - best) ? point : best));
};
