import type { Dispatch } from 'redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { deepLinkReceive } from '@/core/links/actions';
import { showsAll } from '@/platform/webView/showsAll';

/**
 * What opens the address of a banner: web pages inside the app, the app's own links where they lead. Whoever writes the
 * banners may write any address; one that is a script, a document or a file of the device would run as a part of the app.
 */
export const getOpening = (address?: string | null): ((dispatch: Dispatch) => void) | undefined => {
  const uri = address?.trim() ?? '';
  if (showsAll && /^https:\/\//i.test(uri))
    return (dispatch) => dispatch(navigateTo(RouteNames.InAppBannerWebView, { uri }));
  // Apps may load no page that comes in plain text.
  if (/^https?:\/\//i.test(uri)) return () => externalLinks.openLink(uri);
  return /^quillmoor:\/\//i.test(uri) ? (dispatch) => dispatch(deepLinkReceive(uri)) : undefined;
};
