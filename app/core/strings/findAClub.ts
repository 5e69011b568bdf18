export const findAClub = {
  distance: (distance: number | string, unit: string) => `${distance} ${unit} away`,
  /** What the screen changes to. */
  list: 'List',
  map: 'Map',
  myPosition: 'My position',
  myClub: 'My club',
  favorite: 'Favorite club',
  hours: 'Opening hours',
  website: 'Website',
};
