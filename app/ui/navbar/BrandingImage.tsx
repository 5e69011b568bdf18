import { useEffect, useState } from 'react';
import { Image, type ImageProps } from 'react-native';
import * as Group from '@/common/group/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import type { BrandingAssetName } from '@/common/whiteLabel/types';
import { useAppSelector } from '@/core/store/select';
import { ImageCache } from '@/ui/images/ImageCache';

type Props = Omit<ImageProps, 'id' | 'source'> & { id: number; name: BrandingAssetName };

/** An image from the business's branding. Renders nothing until the image is loaded. */
export const BrandingImage = ({ id, name, ...rest }: Props) => {
  const version = useAppSelector(Group.assetsVersion);
  const [uri, setUri] = useState<string>();
  useEffect(() => {
    const loading = ImageCache.getS3(id, WhiteLabel.getBrandingKey(name, id, version)).subscribe({
      next: setUri,
      // Without a connection the current image stays.
      error: () => undefined,
    });
    return () => loading.unsubscribe();
  }, [id, name, version]);
  return uri ? <Image {...rest} source={{ uri }} /> : null;
};
