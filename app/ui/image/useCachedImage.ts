import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { type CachedSource, ImageCache } from '@/ui/image/ImageCache';

/**
 * Loads a picture through the cache, for whatever is to draw it: the `uri` opens without headers, also inside a drawing.
 * After a failure the picture of before stays.
 */
export const useCachedImage = (source?: CachedSource | null, onError?: () => void) => {
  const [uri, setUri] = useState<string>();
  const [inProgress, setInProgress] = useState(false);

  const load = useEffectEvent(() => {
    if (!source?.uri && !source?.key) {
      setUri(undefined);
      setInProgress(false);
      return;
    }
    setInProgress(true);
    const loading = ImageCache.get(source).subscribe({
      next: (address) => {
        setUri(address);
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
  // Headers and keys change with the session while the picture doesn't. Before the screen is drawn, or a row that is used
  // again would show the picture of before for a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these tell of another picture.
  useLayoutEffect(() => load(), [source?.uri, source?.path, !source?.uri && source?.key]);

  return { uri, inProgress };
};
