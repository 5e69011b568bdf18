/**
 * Reads an "intent:" link, with which pages for Android, such as those of banks, open an app. Such a link can request much more
 * than that. This returns only the app's own link, and the page for users who don't have the app. Other links are returned
 * unchanged.
 */
export const readAppLink = (link: string) => {
  const [, place, details] = /^intent:(.*?)#Intent;(.*)$/i.exec(link) ?? [];
  if (!details) return { app: link };
  const given = new Map(details.split(';').map((detail) => detail.split('=') as [string, string]));
  const scheme = given.get('scheme');
  return { app: scheme && `${scheme}:${place}`, page: given.get('S.browser_fallback_url') };
};
