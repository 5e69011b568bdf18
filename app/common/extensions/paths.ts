/**
 * Server paths, relative to the request service, for the extension requests.
 */
export const extensionPaths = {
  getUserToken: 'appStore/getUserToken',
  getJxUserClub: 'Xolfinancial/GetJxClubInformationByLocation',
} as const;
