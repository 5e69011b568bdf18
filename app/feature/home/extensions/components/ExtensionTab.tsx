import { ExtensionWrapper } from '@/feature/home/extensions/components/ExtensionWrapper';
import { getScreensFromExtension } from '@/feature/home/extensions/extensionScreens';
import type { Bridge } from '@/feature/home/extensions/types';

type Props = { route: { name: string }; navigation: Pick<Bridge, 'isFocused'> };

/**
 * The tab of an extension. `route.name` identifies its screen. All tabs share this component. If each tab had its own,
 * a new tab title would create a new component, and the screen would lose its state.
 */
export function ExtensionTab({ route, navigation }: Props) {
  const { screen: Screen } = getScreensFromExtension()[route.name];
  const [extName, screen] = route.name.split('.');
  return (
    <ExtensionWrapper
      extName={extName}
      screen={screen}
      navigation={navigation}
      renderProp={(bridge) => <Screen {...bridge} />}
    />
  );
}
