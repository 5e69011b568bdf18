/**
 * Pairs each tracking option with a long and a short name. `key` repeats the property name as a
 * literal type, so an entry still identifies itself on its own.
 */
export const trackingPreferencesNames = {
  trackWithMFP: {
    key: 'trackWithMFP' as const,
    fullName: 'MyFitnessPal',
    shortName: 'MFP',
  },
  trackWithFitbit: {
    key: 'trackWithFitbit' as const,
    fullName: 'Fitbit',
    shortName: 'Fitbit',
  },
  trackWithQM: {
    key: 'trackWithQM' as const,
    fullName: 'In App',
    shortName: 'In App',
  },
  noTracking: {
    key: 'noTracking' as const,
    fullName: 'No tracking',
    shortName: 'No tracking',
  },
};
