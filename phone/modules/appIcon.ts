/* The app's icon, and the number on it. */

/** Changes the app's icon. Only iPhones support this. */
export const appIcons = {
  supportsAlternateIcons: true,
  getAppIconName: () => sessionStorage.appIcon || null,
  setAlternateAppIcon: async (name: string | null) => {
    sessionStorage.appIcon = name ?? '';
    return name;
  },
};

/** Shows the number on the page's own icon, if it has one. */
export const badge = {
  setBadgeCountAsync: async (count: number) => {
    await navigator.setAppBadge?.(count);
    return true;
  },
};
