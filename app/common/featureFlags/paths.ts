/**
 * Server path, relative to the request service, for the flags request.
 */
export const featureFlagPaths = { getAll: 'LaunchDarkly/GetAllFeatureFlagsByContext' } as const;
