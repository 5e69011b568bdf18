import { BottomTabNavigator, TabScreen } from '@/ui/tabs/bar/BottomTabNavigator';
import type { PicturedTabs } from '@/ui/tabs/bar/images';
import { presentTabs } from '@/ui/tabs/bar/presentTabs';
import { TabBarIcon } from '@/ui/tabs/bar/TabBarIcon';

const SecondaryTabs = ({ tabs, params }: { tabs: PicturedTabs; params?: object }) => (
  <BottomTabNavigator backBehavior="none">
    {presentTabs(tabs).map(([name, { screen, tabBarLabel = name, navigationOptions }]) => (
      <TabScreen
        key={name}
        name={name}
        component={screen}
        initialParams={params}
        options={{
          tabBarAccessibilityLabel: tabBarLabel,
          tabBarIcon: TabBarIcon(name),
          tabBarButtonTestID: navigationOptions?.tabBarTestIDProps?.testID,
        }}
      />
    ))}
  </BottomTabNavigator>
);

/** Creates a screen that consists of tabs. Each tab gets the parameters of the screen. Going back leaves the screen. */
export const SecondaryNavigator =
  (tabs: PicturedTabs) =>
  ({ route }: { route: { params?: object } }) => <SecondaryTabs params={route.params} tabs={tabs} />;
