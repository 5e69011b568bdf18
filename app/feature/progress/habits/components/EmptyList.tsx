import type { ComponentProps } from 'react';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = Pick<ComponentProps<typeof NullScreen>, 'type' | 'title' | 'text'> & {
  /** Without an answer nobody knows whether there is anything. */
  isLoaded: boolean;
  onRetry: () => void;
};

/** What a list of goals or habits says when it has nothing to show. */
export const EmptyList = ({ isLoaded, onRetry, ...texts }: Props) =>
  isLoaded ? (
    <NullScreen {...texts} size={NullScreen.Size.Medium} />
  ) : (
    <NullScreen onRetry={onRetry} size={NullScreen.Size.Medium} type={NullScreen.Type.SomethingWentWrong} />
  );
