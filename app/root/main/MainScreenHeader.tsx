import { isValidElement, type ReactElement } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { LeftNavbarItems } from '@/root/main/LeftNavbarItems';
import { RightNavbarItems } from '@/root/main/RightNavbarItems';
import { TabBarTitle } from '@/root/main/TabBarTitle';
import { styles as appBarStyles } from '@/ui/navbar/appBarLayout';
import { Header } from '@/ui/navbar/Header';

export type MainScreenHeaderProps = {
  /** The size of the items on the left: 0 hides them, and 1 is their normal size. */
  animated: Animated.Value;
  /** The title. By default, the name of the selected tab. */
  navBarTitle?: string | ReactElement;
  navBarSubTitle?: string;
  headerTitleReplaceable?: boolean;
  headerRightComponent?: ReactElement;
  onPressItemLeft: () => void;
};

export const MainScreenHeader = ({
  animated,
  navBarTitle,
  navBarSubTitle,
  headerTitleReplaceable,
  headerRightComponent,
  onPressItemLeft,
}: MainScreenHeaderProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const tab = useNavigationListen(selectors.mainTabsFocusedName);
  const scale = animated.interpolate({ inputRange: [0, 1], outputRange: [0.01, 1] });
  return (
    <Header
      headerLeft={
        <Animated.View style={{ transform: [{ scale }] }}>
          <LeftNavbarItems onPress={onPressItemLeft} />
        </Animated.View>
      }
      headerRight={headerRightComponent ?? <RightNavbarItems />}
      headerStyle={allowTotalRedesign && appBarStyles.noHeaderBottomBorder}
      headerTitle={
        isValidElement(navBarTitle) ? (
          navBarTitle
        ) : (
          <View style={styles.title}>
            <TabBarTitle subtitle={navBarSubTitle} title={navBarTitle || tab} />
          </View>
        )
      }
      headerTitleReplaceable={headerTitleReplaceable}
    />
  );
};

const styles = StyleSheet.create({ title: { alignItems: 'center', justifyContent: 'center' } });
