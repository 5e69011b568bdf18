import { lend } from './disk';
import { sizeOf } from './pictures';

/* What the phone lets its user choose: pictures and documents. The browser asks for each in its own way. */

const chooseFiles = (accept: string, multiple = false) =>
  new Promise<File[]>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple });
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });

const UNREADABLE = { width: -1, height: -1 };
const readMedia = async (file: File) => {
  const uri = await lend('ImagePicker', `${crypto.randomUUID()}-${file.name}`, file);
  const isVideo = file.type.startsWith('video/');
  const size = isVideo ? { width: 640, height: 360, duration: 3000 } : await sizeOf(uri).catch(() => UNREADABLE);
  return {
    uri,
    ...size,
    type: isVideo ? 'video' : 'image',
    fileName: file.name,
    fileSize: file.size,
    mimeType: file.type,
    assetId: null,
  };
};

type Options = { mediaTypes?: string[]; allowsMultipleSelection?: boolean; selectionLimit?: number };
export const imagePicker = {
  launchImageLibraryAsync: async (options: Options) => {
    const { mediaTypes = ['images'], allowsMultipleSelection, selectionLimit = 0 } = options;
    const accept = mediaTypes.map((type) => (type === 'videos' ? 'video/*' : 'image/*')).join();
    const files = await chooseFiles(accept, allowsMultipleSelection);
    if (!files.length) return { canceled: true, assets: null };
    return { canceled: false, assets: await Promise.all(files.slice(0, selectionLimit || undefined).map(readMedia)) };
  },
  getPendingResultAsync: async () => null,
};

export const documentPicker = {
  getDocumentAsync: async ({ type = '*/*' }: { type?: string | string[] }) => {
    const [file] = await chooseFiles([type].flat().join());
    if (!file) return { canceled: true, assets: null };
    const uri = await lend('DocumentPicker', `${crypto.randomUUID()}-${file.name}`, file);
    return {
      canceled: false,
      assets: [{ uri, name: file.name, size: file.size, mimeType: file.type, lastModified: file.lastModified }],
    };
  },
};
