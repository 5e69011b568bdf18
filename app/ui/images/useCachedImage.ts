import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { type CachedSource, ImageCache } from '@/ui/images/ImageCache';

/**
 * Loads a picture through the cache, for whatever is to draw it: the `uri` opens without headers, also inside a drawing.
 * After a failure the picture of before stays if it has the same key, as one has whose address is renewed.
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
  // Headers and keys change with the session while the picture doesn't. Before the screen is drawn, or a row that is used
  // again would show the picture of before for a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these tell of another picture.
  useLayoutEffect(() => load(), [source?.uri, source?.path, !source?.uri && source?.key]);

  return { uri: picture?.uri, inProgress };
};
