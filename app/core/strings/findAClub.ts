export const findAClub = {
  distance: (distance: number | string, unit: string) => `${distance} ${unit} away`,
  /** The labels of the button that switches between the list and the map. */
  list: 'List',
  map: 'Map',
  myPosition: 'My position',
  myClub: 'My club',
  favorite: 'Favorite club',
  hours: 'Opening hours',
  website: 'Website',
};
