export const findAClassPaths = { getConnectedLocations: 'xolFinancial/getConnectedLocations' } as const;
