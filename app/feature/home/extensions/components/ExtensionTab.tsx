import { ExtensionWrapper } from '@/feature/home/extensions/components/ExtensionWrapper';
import { getScreensFromExtension } from '@/feature/home/extensions/extensionScreens';
import type { Bridge } from '@/feature/home/extensions/types';

type Props = { route: { name: string }; navigation: Pick<Bridge, 'isFocused'> };

/**
 * The tab of any extension; its route is named by the screen's key. One component for them all, so that a tab whose title
 * changes isn't taken for a new one and started again.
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
