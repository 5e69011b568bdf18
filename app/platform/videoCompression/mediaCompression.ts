import { requireNativeModule } from 'expo';
import type { LocalFile } from '@/platform/camera/types';
import type { MediaCompression } from './types';

type MediaTransformer = Pick<MediaCompression, 'compressFile' | 'getVideoInfo'> & {
  compressFileToQuality: (file: LocalFile, options: object, quality: 'medium') => Promise<LocalFile>;
};

/** Asked for at the call: a build without the module starts all the same, and the call rejects. */
const transformer = async () => requireNativeModule<MediaTransformer>('MediaTransformerModule');

export const mediaCompression: MediaCompression = {
  compressFile: async (file, options) => (await transformer()).compressFile(file, options),
  compressFileToMediumQuality: async (file, options) =>
    (await transformer()).compressFileToQuality(file, options, 'medium'),
  getVideoInfo: async (file) => (await transformer()).getVideoInfo(file),
};
