/**
 * Relative server paths, kept as literal types by `as const`.
 */
export const convertProspectPaths = {
  getDemographicFields: '/XolFinancial/GetDemographicFields',
  convertProspect: '/XolFinancial/ConvertProspect',
} as const;
