import type { ImageProps } from 'react-native';
import type { CachedSource } from '@/ui/images/ImageCache';

type Picture = { source?: number | CachedSource | null; resizeMode: ImageProps['resizeMode'] };

/** Returns the props for `Image`, for an image that is part of the app as well as for one on the server. */
export const prepareSource = ({ source, resizeMode }: Picture) =>
  typeof source === 'number' ? { defaultSource: source, resizeMode } : { source, resizeMode };
