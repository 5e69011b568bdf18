/** The server tells the two sign-up paths apart by their letter case. */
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
