import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { type CachedSource, ImageCache } from '@/ui/images/ImageCache';

/**
 * Loads an image through the cache. The returned `uri` needs no headers, so an SVG can use it too. While a new image is
 * loading, and if that fails, the previous one stays visible only if both have the same `key`. Then it is the same image, and
 * only its address has changed.
 */
export const useCachedImage = (source?: CachedSource | null, onError?: () => void) => {
  const [picture, setPicture] = useState<{ uri: string; key?: string }>();
  const [inProgress, setInProgress] = useState(false);

  const load = useEffectEvent(() => {
    if (!source?.uri && !source?.key) {
      setPicture(undefined);
      setInProgress(false);
      return;
    }
    setInProgress(true);
    setPicture((before) => (source.key && before?.key === source.key ? before : undefined));
    const loading = ImageCache.get(source).subscribe({
      next: (uri) => {
        setPicture({ uri, key: source.key });
        setInProgress(false);
      },
      error: () => {
        setInProgress(false);
        ImageCache.invalidate(source).catch(() => undefined);
        onError?.();
      },
    });
    return () => loading.unsubscribe();
  });
  // Headers and keys change with the session although the image stays the same. So they don't load it again. A layout effect
  // runs before the screen is drawn. Otherwise a reused row would show its old image for a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these values identify another image.
  useLayoutEffect(() => load(), [source?.uri, source?.path, !source?.uri && source?.key]);

  return { uri: picture?.uri, inProgress };
};
