export const findAClub = {
  distance: (distance: number | string, unit: string) => `${distance} ${unit} away`,
};
