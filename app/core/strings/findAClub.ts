export const findAClub = {
  distance: (distance: number | string, unit: string) => `${distance} ${unit} away`,
  /** The button that switches between list and map. */
  list: 'List',
  map: 'Map',
  myPosition: 'My position',
  myClub: 'My club',
  favorite: 'Favorite club',
  hours: 'Opening hours',
  website: 'Website',
};
