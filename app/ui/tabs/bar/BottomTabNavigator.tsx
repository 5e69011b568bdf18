import {
  BottomTabBar,
  BottomTabBarHeightContext,
  type BottomTabBarProps,
  type BottomTabNavigationOptions,
  type BottomTabNavigatorProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { type ComponentType, createContext, type ReactNode, useContext, useDeferredValue } from 'react';
import { useWindowDimensions } from 'react-native';
import { WhileFetching } from '@/common/navigation/lazyScreen';
import { Scene } from '@/common/navigation/Scene';
import { changeOpacity } from '@/common/theme/colorUtils';
import { partialTheme } from '@/common/theme/legacyTheme';
import { useTheme } from '@/common/theme/theme';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { useAppSelector } from '@/core/store/select';
import { system } from '@/platform/system/system';
import { GreyRows } from '@/ui/loading/GreyRows';
import { MissingCode } from '@/ui/loading/MissingCode';
import { getButtonLinkTextColor, getReadable } from '@/ui/navbar/themeColorGetters';
import { FloatingRoom } from '@/ui/screen/useScroller';
import { TabInFront } from '@/ui/tabs/bar/TabBarIcon';

const Tabs = createBottomTabNavigator();
export const TabScreen = Tabs.Screen;

/** The maximum width of the row of tabs, so that the tabs stay close together on wide screens. */
const MAX_WIDTH = 736;

const TabBar = (props: BottomTabBarProps) => (
  <TabInFront value={props.state.routes[props.state.index].name}>
    <BottomTabBar {...props} />
  </TabInFront>
);

/** The placeholder while the code of a tab is loading. If the code is there at once, as on phones, nothing is shown. */
const Waiting = () =>
  useDeferredValue(true, false) && (
    <MissingCode>
      <GreyRows />
    </MissingCode>
  );

const waiting = <Waiting />;

/** The key of the selected tab. `useNavigationState` doesn't report a tab that the app itself has opened. */
const ChosenTab = createContext('');

/**
 * Hides a tab that isn't selected. The selected tab stays visible even behind another screen, which may be transparent or still
 * sliding in.
 */
const TabScene = ({ tab, children }: { tab: string; children: ReactNode }) => (
  <Scene isOutOfSight={useContext(ChosenTab) !== tab}>{children}</Scene>
);

/**
 * Reduces the space that the content of a tab leaves for floating buttons by the height of the tab bar, because the content
 * ends above this bar.
 */
const AboveBar = ({ children }: { children: ReactNode }) => {
  const height = useContext(BottomTabBarHeightContext) ?? 0;
  return <FloatingRoom value={Math.max(useContext(FloatingRoom) - height, 0)}>{children}</FloatingRoom>;
};

type Props = Omit<BottomTabNavigatorProps, 'screenOptions'> & {
  /** Shows the names of the tabs, as in the redesigned look. The classic look has only icons. */
  labels?: boolean;
  screenOptions?: BottomTabNavigationOptions;
  /** Wraps the content of each tab, and gets the tab's name. */
  Frame?: ComponentType<{ name: string; children: ReactNode }>;
};

/** Screens with the app's tab bar below them. */
export const BottomTabNavigator = ({ labels = false, screenOptions, layout, Frame = AboveBar, ...rest }: Props) => {
  const branding = useAppSelector((state) => state.brandingSettings);
  const theme = useTheme(undefined, WhiteLabel.isCustomThemedApp ? undefined : partialTheme(branding));
  const { backgroundColor, button } = theme.bottomBar;
  const activeColor = getReadable(backgroundColor, button.text.color, getButtonLinkTextColor(theme));
  const { width } = useWindowDimensions();
  return (
    <Tabs.Navigator
      layout={(props) => {
        const { routes, index } = props.state;
        return <ChosenTab value={routes[index].key}>{layout ? layout(props) : props.children}</ChosenTab>;
      }}
      screenLayout={({ route, children }) => (
        <TabScene tab={route.key}>
          <WhileFetching value={waiting}>
            <Frame name={route.name}>{children}</Frame>
          </WhileFetching>
        </TabScene>
      )}
      tabBar={(props) => <TabBar {...props} />}
      {...rest}
      screenOptions={{
        headerShown: false,
        lazy: true,
        // Hides the bar while the keyboard is open. Only needed on Android, where the bar would move up with the keyboard. On
        // iOS the keyboard covers the bar.
        tabBarHideOnKeyboard: system.isAndroid,
        tabBarShowLabel: labels,
        // Without labels, "beside-icon" centres the icon in the bar.
        tabBarLabelPosition: labels ? 'below-icon' : 'beside-icon',
        tabBarActiveTintColor: activeColor,
        tabBarInactiveTintColor: getReadable(
          backgroundColor,
          button.text.inactiveColor,
          changeOpacity(activeColor, 0.7),
        ),
        tabBarStyle: { backgroundColor, paddingHorizontal: Math.max((width - MAX_WIDTH) / 2, 0) },
        ...screenOptions,
      }}
    />
  );
};
