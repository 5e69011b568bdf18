/** Major, minor and patch. What isn't a number is neither newer nor older than anything. */
const parts = (version: string) => {
  const [major, minor = 0, patch = 0] = version.split('.').map(Number);
  return [major, minor, patch];
};

/** Is the latest version newer than the current one? */
export const compareVersions = (current: string, latest: string) => {
  const installed = parts(current);
  const offered = parts(latest);
  const difference = offered.findIndex((part, index) => part !== installed[index]);
  return offered[difference] > installed[difference];
};
