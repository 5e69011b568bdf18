import { getDocumentAsync } from 'expo-document-picker';
import { keepFile } from '@/platform/camera/keepFile';
import { files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { Document } from './types';

/**
 * In milliseconds. An iPhone returns the document while its picker is still closing. Wait this long, because no other dialog
 * can open before the picker has closed.
 */
const MOVING_OUT = 700;

const extensionOf = (name: string) => /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? 'bin';

/** Lets the user choose a document of one of these MIME types. Resolves with `undefined` if they cancel. */
export const pickDocument = async (types: string[]): Promise<Document | undefined> => {
  const { assets } = await getDocumentAsync({ type: types, copyToCacheDirectory: true });
  if (!assets?.length) return undefined;
  if (system.isIOS) await new Promise((resolve) => setTimeout(resolve, MOVING_OUT));
  const [{ uri, name, mimeType }] = assets;
  const file = await keepFile(uri, extensionOf(name));
  // Android asks the app that owns the document, and that app may not know its type or size.
  return { ...file, name, type: mimeType ?? undefined, size: await files.size(file.path) };
};
