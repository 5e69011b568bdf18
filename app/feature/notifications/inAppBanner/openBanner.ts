import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { deepLinkReceive } from '@/core/links/actions';

/**
 * What opens the address of a banner: web pages inside the app, the app's own links where they lead. Whoever writes the
 * banners may write any address; one that is a script, a document or a file of the device would run as a part of the app.
 */
export const getOpenAction = (address?: string | null) => {
  const uri = address?.trim() ?? '';
  if (/^https?:\/\//i.test(uri)) return navigateTo(RouteNames.InAppBannerWebView, { uri });
  return /^quillmoor:\/\//i.test(uri) ? deepLinkReceive(uri) : undefined;
};
