import type { Dispatch } from 'redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { deepLinkReceive } from '@/core/links/actions';
import { showsAll } from '@/platform/webView/showsAll';

/**
 * Returns a function that opens a banner's address: web pages open inside the app, and the app's own links open their screen.
 * Other addresses are ignored, because a script, a document or a local file would run with the app's rights.
 */
export const getOpening = (address?: string | null): ((dispatch: Dispatch) => void) | undefined => {
  const uri = address?.trim() ?? '';
  if (showsAll && /^https:\/\//i.test(uri))
    return (dispatch) => dispatch(navigateTo(RouteNames.InAppBannerWebView, { uri }));
  // Apps can't load pages over plain HTTP. So the browser opens them.
  if (/^https?:\/\//i.test(uri)) return () => externalLinks.openLink(uri);
  return /^quillmoor:\/\//i.test(uri) ? (dispatch) => dispatch(deepLinkReceive(uri)) : undefined;
};
