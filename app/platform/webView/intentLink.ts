/**
 * Pages for Android, as those of banks, name an app by an "intent:" link, which can ask for much more. Only this is taken of it:
 * the app's own link, and the page for those who haven't got the app. Any other link is given back.
 */
export const readAppLink = (link: string) => {
  const [, place, details] = /^intent:(.*?)#Intent;(.*)$/i.exec(link) ?? [];
  if (!details) return { app: link };
  const given = new Map(details.split(';').map((detail) => detail.split('=') as [string, string]));
  const scheme = given.get('scheme');
  return { app: scheme && `${scheme}:${place}`, page: given.get('S.browser_fallback_url') };
};
