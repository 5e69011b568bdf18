import type { ImageProps } from 'react-native';
import type { CachedSource } from '@/ui/images/ImageCache';

type Picture = { source?: number | CachedSource | null; resizeMode: ImageProps['resizeMode'] };

/** What `Image` draws a picture by, whether it came with the app or lies on the server. */
export const prepareSource = ({ source, resizeMode }: Picture) =>
  typeof source === 'number' ? { defaultSource: source, resizeMode } : { source, resizeMode };
