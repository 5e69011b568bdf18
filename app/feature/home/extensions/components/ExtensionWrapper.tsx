import type { ReactNode } from 'react';
import type { Bridge } from '@/feature/home/extensions/types';
import { useExtensionHook } from '@/feature/home/extensions/useExtensionHook';

type Props = {
  renderProp: (bridge: Bridge) => ReactNode;
  /** The name of the extension's library. */
  extName: string;
  screen: string;
  navigation: Pick<Bridge, 'isFocused'>;
};

/** Renders an extension's screen. Passes it the bridge, which contains the functions that the app offers to extensions. */
export function ExtensionWrapper({ renderProp, extName, screen, navigation }: Props) {
  return renderProp({ ...useExtensionHook(extName, screen), isFocused: navigation.isFocused });
}
