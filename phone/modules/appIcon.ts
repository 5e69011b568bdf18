/* The app's icon, and the number on it. */

/** Under which icon the phone shows the app. Only iPhones are asked. */
export const appIcons = {
  supportsAlternateIcons: true,
  getAppIconName: () => sessionStorage.appIcon || null,
  setAlternateAppIcon: async (name: string | null) => {
    sessionStorage.appIcon = name ?? '';
    return name;
  },
};

/** The number on the page's own icon, where it has one. */
export const badge = {
  setBadgeCountAsync: async (count: number) => {
    await navigator.setAppBadge?.(count);
    return true;
  },
};
