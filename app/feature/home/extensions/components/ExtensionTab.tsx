import { ExtensionWrapper } from '@/feature/home/extensions/components/ExtensionWrapper';
import { getScreensFromExtension } from '@/feature/home/extensions/extensionScreens';
import type { Bridge } from '@/feature/home/extensions/types';

type Props = { route: { name: string }; navigation: Pick<Bridge, 'isFocused'> };

/**
 * The tab of an extension. The route's name is the screen's key. All extensions share this component: with a new component per
 * tab, a change of a tab's title would mount its screen again.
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
