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

/** Hands an extension's screen its bridge into the app. */
export function ExtensionWrapper({ renderProp, extName, screen, navigation }: Props) {
  return renderProp({ ...useExtensionHook(extName, screen), isFocused: navigation.isFocused });
}
