import { addressOf } from './addresses';
import { lend } from './disk';

/* What the phone lets its user choose: pictures and documents. The browser asks for each in its own way. */

const chooseFile = (accept: string) =>
  new Promise<File | undefined>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept });
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });

const sizeOf = async (address: string) => {
  const picture = new Image();
  picture.src = address;
  await picture.decode().catch(() => undefined);
  return { width: picture.naturalWidth || -1, height: picture.naturalHeight || -1 };
};

export const imagePicker = {
  launchImageLibraryAsync: async ({ mediaTypes = ['images'] }: { mediaTypes?: string[] }) => {
    const isVideo = mediaTypes.includes('videos');
    const file = await chooseFile(isVideo ? 'video/*' : 'image/*');
    if (!file) return { canceled: true, assets: null };
    const uri = await lend('ImagePicker', `${crypto.randomUUID()}-${file.name}`, file);
    const size = isVideo ? { width: 640, height: 360, duration: 3000 } : await sizeOf(addressOf(uri));
    const asset = {
      uri,
      ...size,
      type: isVideo ? 'video' : 'image',
      fileName: file.name,
      fileSize: file.size,
      mimeType: file.type,
      assetId: null,
    };
    return { canceled: false, assets: [asset] };
  },
  getPendingResultAsync: async () => null,
};

export const documentPicker = {
  getDocumentAsync: async ({ type = '*/*' }: { type?: string | string[] }) => {
    const file = await chooseFile([type].flat().join());
    if (!file) return { canceled: true, assets: null };
    const uri = await lend('DocumentPicker', `${crypto.randomUUID()}-${file.name}`, file);
    return {
      canceled: false,
      assets: [{ uri, name: file.name, size: file.size, mimeType: file.type, lastModified: file.lastModified }],
    };
  },
};
