export const clubPaths = {
  getOccupancy: 'xolFinancial/getOccupancy',
  addFavorite: 'location/addFavoriteLocation',
  removeFavorite: 'location/deleteFavoriteLocation',
} as const;
