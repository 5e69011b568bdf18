export const classList = {
  duration: (minutes: number) => `${minutes} min`,
  enrolled: (booked: number, capacity: number) => `${booked}/${capacity} enrolled`,
};
