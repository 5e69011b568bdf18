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

/** Passes the bridge to the app to an extension's screen. */
export function ExtensionWrapper({ renderProp, extName, screen, navigation }: Props) {
  return renderProp({ ...useExtensionHook(extName, screen), isFocused: navigation.isFocused });
}
