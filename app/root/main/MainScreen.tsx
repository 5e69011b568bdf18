import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { HIDE_HEADER_ICON, headerEvents, SHOW_HEADER_ICON, showSwitchIntoMenu } from '@/common/navigation/headerEvents';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import { MainNavigator, MainNavigatorReimagine } from '@/root/main/MainNavigator';
import { MainScreenHeader } from '@/root/main/MainScreenHeader';
import type { TitleSection } from '@/root/main/titles';
import { NoInternetConnection } from '@/ui/banners/noInternet/NoInternetConnection';
import { animate } from '@/ui/kit/motion/animate';
import type { TabTable, UnreadCount } from '@/ui/tabs/bar/types';

/** Hides the photo in the header while the drawer shows the same photo. */
const useHeaderIcon = () => {
  const [animated] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const go = (toValue: number) => () => animate(animated, { toValue, duration: 200, useNativeDriver: true }).start();
    const shown = headerEvents.addListener(SHOW_HEADER_ICON, go(1));
    const hidden = headerEvents.addListener(HIDE_HEADER_ICON, go(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [animated]);
  return animated;
};

/**
 * Shows that there is no connection. The message has its own space above the tab's content, because it would otherwise cover the
 * first row.
 */
const OfflineNotice = () => {
  const isConnected = useAppSelector(getConnectivityInfo);
  if (isConnected) return null;
  return (
    <View style={styles.notice}>
      <NoInternetConnection />
    </View>
  );
};

type Props = {
  routes: TabTable;
  unreadCounts?: UnreadCount[];
  renderNavBarTitleSection: (tab?: string) => TitleSection;
};

/** The main screen: a header and the tabs. */
export function MainScreen({ routes, unreadCounts, renderNavBarTitleSection }: Props) {
  const { allowTotalRedesign } = useFeatureFlags();
  const tab = useNavigationListen(selectors.mainTabsFocusedName) ?? '';
  const animated = useHeaderIcon();
  const section = renderNavBarTitleSection(tab);
  const Navigator = allowTotalRedesign ? MainNavigatorReimagine : MainNavigator;
  return (
    <View style={styles.screen}>
      <MainScreenHeader
        {...section}
        animated={animated}
        navBarTitle={section.navBarTitle || routes[tab]?.navigationOptions?.title}
        onPressItemLeft={showSwitchIntoMenu}
      />
      <OfflineNotice />
      <Navigator routes={routes} unreadCounts={unreadCounts} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, notice: { height: 30 } });
