export const classList = {
  duration: (minutes: number) => `${minutes} min`,
  /** A capacity of 0 means no limit. */
  enrolled: (booked: number, capacity: number) => `${booked}${capacity ? `/${capacity}` : ''} enrolled`,
};
