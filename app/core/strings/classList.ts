export const classList = {
  duration: (minutes: number) => `${minutes} min`,
  /** A capacity of 0 stands for no limit. */
  enrolled: (booked: number, capacity: number) => `${booked}${capacity ? `/${capacity}` : ''} enrolled`,
};
