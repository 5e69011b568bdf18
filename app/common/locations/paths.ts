/**
 * Holds the server paths that `LocationService` sends its requests to.
 */
export const locationPaths = { get: 'location/get', getList: 'location/getList' } as const;
