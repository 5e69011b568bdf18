import { getDocumentAsync } from 'expo-document-picker';
import { keepFile } from '@/platform/camera/keepFile';
import type { Document } from './types';

const extensionOf = (name: string) => /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? 'bin';

/** Lets the user choose a document of one of these MIME types. Resolves with nothing when they choose none. */
export const pickDocument = async (types: string[]): Promise<Document | undefined> => {
  const { assets } = await getDocumentAsync({ type: types, copyToCacheDirectory: true });
  if (!assets?.length) return undefined;
  const [{ uri, name, mimeType, size }] = assets;
  return { ...(await keepFile(uri, extensionOf(name))), name, type: mimeType, size };
};
