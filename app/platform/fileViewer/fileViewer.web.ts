import { download } from '@/platform/files/download';
import { files } from '@/platform/files/files';
import { typeOfFile } from '@/platform/files/mimeTypes';
import type { OpenFile } from './types';

/** Few browsers show HEIC. */
const PICTURE = /^image\/(?!heic)/;

const canShow = (type: string) => {
  if (type === 'application/pdf') return navigator.pdfViewerEnabled;
  if (/^(audio|video)\//.test(type)) return document.createElement('video').canPlayType(type) !== '';
  return type === 'text/plain' || PICTURE.test(type);
};

/** Its own name, which the title often is already. */
const nameOf = (path: string, title = path.slice(path.lastIndexOf('/') + 1)) => {
  const extension = /\.\w+$/.exec(path)?.[0] ?? '';
  return title.toLowerCase().endsWith(extension.toLowerCase()) ? title : title + extension;
};

/** The browser shows the file in a tab of its own. What it can't show, or keeps from opening, it saves. */
export const openFile: OpenFile = async (path, title) => {
  const tab = canShow(typeOfFile(path)) && globalThis.open(await files.uri(path), '_blank');
  if (!tab) return download(path, nameOf(path, title));
  // Asked for with the tab, "noopener" would hide whether it has opened.
  tab.opener = null;
};
