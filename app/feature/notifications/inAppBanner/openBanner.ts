import type { Dispatch } from 'redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { deepLinkReceive } from '@/core/links/actions';
import { showsAll } from '@/platform/webView/showsAll';

/**
 * Returns a function that opens the address of a banner, which is a web page or a screen of the app. Other addresses
 * are ignored, because they could start a script or open a local file with the app's rights.
 */
export const getOpening = (address?: string | null): ((dispatch: Dispatch) => void) | undefined => {
  const uri = address?.trim() ?? '';
  if (showsAll && /^https:\/\//i.test(uri))
    return (dispatch) => dispatch(navigateTo(RouteNames.InAppBannerWebView, { uri }));
  // Apps can't load pages over plain HTTP. So the browser opens them.
  if (/^https?:\/\//i.test(uri)) return () => externalLinks.openLink(uri);
  return /^quillmoor:\/\//i.test(uri) ? (dispatch) => dispatch(deepLinkReceive(uri)) : undefined;
};
