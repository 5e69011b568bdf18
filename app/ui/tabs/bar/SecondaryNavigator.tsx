import { BottomTabNavigator, TabScreen } from '@/ui/tabs/bar/BottomTabNavigator';
import { presentTabs } from '@/ui/tabs/bar/presentTabs';
import { TabBarIcon } from '@/ui/tabs/bar/TabBarIcon';
import type { TabTable } from '@/ui/tabs/bar/types';

const SecondaryTabs = ({ tabs, params }: { tabs: TabTable; params?: object }) => (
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

/** Makes a screen that consists of tabs. Each of them gets the screen's own parameters; going back leaves the screen. */
export const SecondaryNavigator =
  (tabs: TabTable) =>
  ({ route }: { route: { params?: object } }) => <SecondaryTabs params={route.params} tabs={tabs} />;
