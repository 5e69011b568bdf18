/* Whoever is asked for a permission gives it. */

const given = new Set<string>();

const isAbout = /^(get|request)(\w*Permissions?)(Async)?$/;
/** What one of Expo's functions for permissions answers. Any other function isn't known here. */
export const findPermission = (module: string, name: string) => {
  const [, way, permission] = isAbout.exec(name) ?? [];
  if (!way) return;
  const key = `${module}.${permission}`;
  return async () => {
    if (way === 'request') given.add(key);
    const granted = given.has(key);
    return { status: granted ? 'granted' : 'undetermined', granted, canAskAgain: true, expires: 'never' };
  };
};

/** Android's own. */
export const androidPermissions = {
  checkPermission: async (permission: string) => given.has(permission),
  requestPermission: async (permission: string) => {
    given.add(permission);
    return 'granted';
  },
};
