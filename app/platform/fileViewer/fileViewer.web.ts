import { download } from '@/platform/files/download';
import { files } from '@/platform/files/files';
import { typeOfFile } from '@/platform/files/mimeTypes';
import type { OpenFile } from './types';

/** Few browsers can show HEIC pictures. */
const PICTURE = /^image\/(?!heic)/;

const canShow = (type: string) => {
  if (type === 'application/pdf') return navigator.pdfViewerEnabled;
  if (/^(audio|video)\//.test(type)) return document.createElement('video').canPlayType(type) !== '';
  return type === 'text/plain' || PICTURE.test(type);
};

/** The name for the download: the title, with the file's extension if it lacks it. */
const nameOf = (path: string, title = path.slice(path.lastIndexOf('/') + 1)) => {
  const extension = /\.\w+$/.exec(path)?.[0] ?? '';
  return title.toLowerCase().endsWith(extension.toLowerCase()) ? title : title + extension;
};

/** Opens the file in a new browser tab. Downloads it if the browser can't show it or blocks the tab. */
export const openFile: OpenFile = async (path, title) => {
  const tab = canShow(typeOfFile(path)) && globalThis.open(await files.uri(path), '_blank');
  if (!tab) return download(path, nameOf(path, title));
  // With the "noopener" option, `open` wouldn't return whether the tab has opened.
  tab.opener = null;
};
