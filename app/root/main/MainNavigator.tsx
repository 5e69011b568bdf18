import { memo, type ReactNode, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { tabNavigation } from '@/common/navigation/tabNavigation';
import { FONT_FAMILIES } from '@/common/theme/fonts';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getTabBlurImages, getTabFocusImages } from '@/feature/home/extensions/extensionScreens';
import { FloatingFrame } from '@/feature/schedule/addMenu/components/FloatingFrame';
import { BottomTabNavigator, TabScreen } from '@/ui/tabs/bar/BottomTabNavigator';
import { presentTabs } from '@/ui/tabs/bar/presentTabs';
import { TabBarIcon, TabBarIconReimagine } from '@/ui/tabs/bar/TabBarIcon';
import type { TabTable, UnreadCount } from '@/ui/tabs/bar/types';

type Props = { routes: TabTable; unreadCounts?: UnreadCount[] };

/**
 * Reports each selected tab to `tabNavigation` and to the usage statistics, also the tab that is selected at the start.
 */
const FocusedTab = ({ routeName, children }: { routeName: string; children: ReactNode }) => {
  const dispatch = useDispatch();
  useEffect(() => {
    tabNavigation.navigated({ routeName });
    dispatch(qlUsageThrowEvent(`${EVENT_ACTION.MENU}.${routeName.toLowerCase()}`));
  }, [dispatch, routeName]);
  return children;
};

const partnerPictures = (name: string) => {
  const focused = getTabFocusImages()[name];
  return focused ? { focused, blurred: getTabBlurImages()[name] } : undefined;
};

/** The accessibility label of a tab, including the number of unread items that its icon shows. */
const labelWith = (label: string, waiting?: UnreadCount) => {
  if (!waiting?.unread) return label;
  return waiting.count ? `${label}, ${waiting.count} unread` : `${label}, unread`;
};

/** `memo` keeps the tabs from rendering again when the header changes with the selected tab. */
const MainTabs = memo(({ routes, unreadCounts, labels = false }: Props & { labels?: boolean }) => {
  const dispatch = useDispatch();
  const getIcon = labels ? TabBarIconReimagine : TabBarIcon;
  return (
    <BottomTabNavigator
      Frame={FloatingFrame}
      labels={labels}
      layout={({ state, children }) => <FocusedTab routeName={state.routes[state.index].name}>{children}</FocusedTab>}
    >
      {presentTabs(routes).map(([name, { screen, tabBarLabel = name, navigationOptions, customAction }]) => (
        <TabScreen
          key={name}
          name={name}
          component={screen}
          listeners={{
            tabPress: (event) => {
              if (!customAction) return;
              event.preventDefault();
              dispatch(customAction.action);
            },
          }}
          options={{
            tabBarIcon: getIcon(name, unreadCounts, partnerPictures(name)),
            tabBarButtonTestID: navigationOptions?.tabBarTestIDProps?.testID,
            tabBarAccessibilityLabel: labelWith(
              tabBarLabel,
              unreadCounts?.find((waiting) => waiting.name === name),
            ),
            tabBarAllowFontScaling: false,
            tabBarLabel,
            // Long labels may use free space beside shorter ones.
            tabBarLabelStyle: { fontFamily: FONT_FAMILIES.mulish.regular, marginHorizontal: -10, maxWidth: '150%' },
          }}
        />
      ))}
    </BottomTabNavigator>
  );
});

/** The main tabs of the classic look. */
export const MainNavigator = (props: Props) => <MainTabs {...props} />;
/** The main tabs of the redesigned look, which have labels. */
export const MainNavigatorReimagine = (props: Props) => <MainTabs {...props} labels />;
