/*
 * Supplies an extension's screen with functions for reading the user, the theme and links, and for
 * setting the header title. Mounting the hook requests the extension tokens and the user's club;
 * the answers reach the functions through the store and a new render. Each function closes over
 * the values of the render that made it, so a function kept from an earlier render goes on
 * returning the older values.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getExtToken, getJxUserClub, savePartnerHeader } from '@/common/extensions/actions';
import { getExtensionConfig } from '@/common/extensions/selectors';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { getExtensionIDFromLibraryName } from '@/feature/home/extensions/extensionScreens';
import { getUserInfo } from '@/feature/home/extensions/selectors';
import type { Bridge } from '@/feature/home/extensions/types';
import { build } from '@/platform/build/build';

/**
 * Returns the functions that the app offers to an extension's screen, except for `isFocused`, which comes from the
 * screen's navigation.
 */
export const useExtensionHook = (extName: string, screen: string): Omit<Bridge, 'isFocused'> => {
  // Tokens and deep links are looked up by the extension's ID, but the header title is saved under
  // library name and screen, such as "lib.Home".
  const dispatch = useDispatch();
  const { extensionUserTokens, partnerDeepLinks } = useAppSelector(getExtensionConfig);
  const userInfo = useAppSelector(getUserInfo);
  const theme = useTheme();
  const extID = getExtensionIDFromLibraryName(extName) ?? '';

  // Runs after the first render, so getUserToken can return undefined at first.
  useEffect(() => {
    dispatch(getExtToken());
    dispatch(getJxUserClub());
  }, [dispatch]);

  return {
    getUserToken: () => extensionUserTokens[extID]?.token,
    getUserInfo: () => userInfo,
    getTheme: () => theme,
    updateHeader: (title) => dispatch(savePartnerHeader(`${extName}.${screen}`, title)),
    getReturnLink: () => `${build.scheme}://`,
    getDeepLinkAction: () => partnerDeepLinks[extID],
  };
};
