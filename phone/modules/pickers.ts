import { addressOf } from './addresses';
import { leaveFor } from './appState';
import { lend } from './disk';
import { sizeOf } from './pictures';

/* The phone's pickers for pictures and documents. They open the browser's file dialog. */

const chooseFiles = (accept: string, multiple = false) =>
  new Promise<File[]>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple });
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });

const measureVideo = async (uri: string) => {
  const video = Object.assign(document.createElement('video'), { preload: 'metadata', src: addressOf(uri) });
  await new Promise((resolve, reject) => {
    video.onloadedmetadata = resolve;
    video.onerror = reject;
  });
  return { width: video.videoWidth, height: video.videoHeight, duration: Math.round(video.duration * 1000) };
};

const UNREADABLE = { width: -1, height: -1 };
const readMedia = async (file: File) => {
  const uri = await lend('ImagePicker', `${crypto.randomUUID()}-${file.name}`, file);
  const isVideo = file.type.startsWith('video/');
  const size = await (isVideo ? measureVideo(uri) : sizeOf(uri)).catch(() => UNREADABLE);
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
    const files = await leaveFor(chooseFiles(accept, allowsMultipleSelection));
    if (!files.length) return { canceled: true, assets: null };
    return { canceled: false, assets: await Promise.all(files.slice(0, selectionLimit || undefined).map(readMedia)) };
  },
  getPendingResultAsync: async () => null,
};

export const documentPicker = {
  getDocumentAsync: async ({ type = '*/*' }: { type?: string | string[] }) => {
    const [file] = await leaveFor(chooseFiles([type].flat().join()));
    if (!file) return { canceled: true, assets: null };
    const uri = await lend('DocumentPicker', `${crypto.randomUUID()}-${file.name}`, file);
    return {
      canceled: false,
      assets: [{ uri, name: file.name, size: file.size, mimeType: file.type, lastModified: file.lastModified }],
    };
  },
};
