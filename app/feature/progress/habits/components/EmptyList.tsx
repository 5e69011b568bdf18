import type { ComponentProps } from 'react';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = Pick<ComponentProps<typeof NullScreen>, 'type' | 'title' | 'text'> & {
  /** False if the list could not be loaded. It may not be empty then, so a retry is offered. */
  isLoaded: boolean;
  onRetry: () => void;
};

/** Shown instead of an empty list of goals or habits. */
export const EmptyList = ({ isLoaded, onRetry, ...texts }: Props) =>
  isLoaded ? (
    <NullScreen {...texts} size={NullScreen.Size.Medium} />
  ) : (
    <NullScreen onRetry={onRetry} size={NullScreen.Size.Medium} type={NullScreen.Type.SomethingWentWrong} />
  );
