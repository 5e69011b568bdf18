/**
 * The server's paths for guests. `signUpUser` and `submitUserDescription` are different requests, although only upper and lower
 * case differ.
 */
export const prospectSignUpPaths = {
  checkStatus: 'group/getFlags',
  signUpUser: 'XolFinancial/signUp',
  verifyEmail: 'XolFinancial/verifyEmail',
  getLocations: 'XolFinancial/GetConnectedLocationsPublic',
  getCampaigns: 'XolFinancial/GetClubOnlineCampaigns',
  submitUserDescription: 'xolFinancial/Signup',
  getTerms: 'XolFinancial/GetProspectTerms',
  deleteProspect: 'XolFinancial/DeleteProspect',
  checkExpired: 'XolFinancial/CheckProspectExpired',
} as const;
