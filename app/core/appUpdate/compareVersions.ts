/** Major, minor and patch. An invalid part becomes `NaN`, so comparing it returns false. */
const parts = (version: string) => {
  const [major, minor = 0, patch = 0] = version.split('.').map(Number);
  return [major, minor, patch];
};

/** True if the latest version is newer than the current one. */
export const compareVersions = (current: string, latest: string) => {
  const installed = parts(current);
  const offered = parts(latest);
  const difference = offered.findIndex((part, index) => part !== installed[index]);
  return offered[difference] > installed[difference];
};
