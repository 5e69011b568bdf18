/** The server distinguishes the two sign-up paths only by upper and lower case. */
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
