import { getDocumentAsync } from 'expo-document-picker';
import { keepFile } from '@/platform/camera/keepFile';
import { files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { Document } from './types';

/** In milliseconds: an iPhone answers while its picker still moves out, and opens no other window until that has gone. */
const MOVING_OUT = 700;

const extensionOf = (name: string) => /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? 'bin';

/** Lets the user choose a document of one of these MIME types. Resolves with nothing when they choose none. */
export const pickDocument = async (types: string[]): Promise<Document | undefined> => {
  const { assets } = await getDocumentAsync({ type: types, copyToCacheDirectory: true });
  if (!assets?.length) return undefined;
  if (system.isIOS) await new Promise((resolve) => setTimeout(resolve, MOVING_OUT));
  const [{ uri, name, mimeType }] = assets;
  const file = await keepFile(uri, extensionOf(name));
  // Android asks the app that has the document, which needn't know its type or size.
  return { ...file, name, type: mimeType ?? undefined, size: await files.size(file.path) };
};
