import { documentTypes, typeOfFile, unknownType } from '@/platform/files/mimeTypes';

/** What a file is to its reader, whatever its MIME type says in detail. */
export const fileType = {
  excel: 'excel',
  file: 'file',
  pdf: 'pdf',
  powerpoint: 'powerpoint',
  word: 'word',
  image: 'image',
} as const;
export type FileType = (typeof fileType)[keyof typeof fileType];

/** Office formats name their kind somewhere in a long type. */
const kinds: [RegExp, FileType][] = [
  [/^image\//, fileType.image],
  [/pdf/, fileType.pdf],
  [/excel|spreadsheet|csv/, fileType.excel],
  [/powerpoint|presentation/, fileType.powerpoint],
  [/word|rtf|opendocument\.text/, fileType.word],
];

export const getFileType = (contentType = ''): FileType =>
  kinds.find(([pattern]) => pattern.test(contentType.toLowerCase()))?.[1] ?? fileType.file;

export const isImage = (contentType = '') => contentType.startsWith('image/');
export const isVideo = (contentType = '') => contentType.startsWith('video/');
export const isVoiceMessage = (contentType = '') => contentType.startsWith('audio/');

const UNITS = ['B', 'kB', 'MB', 'GB'];
/** A size as people read it, in thousands like on phones. */
export const formatBytes = (bytes: number) => {
  const unit = Math.min(Math.floor(Math.log10(Math.max(bytes, 1)) / 3), UNITS.length - 1);
  const size = bytes / 1000 ** unit;
  return `${size < 10 && unit > 0 ? size.toFixed(1) : Math.round(size)} ${UNITS[unit]}`;
};

/** The documents that can be sent to somebody. Pictures are chosen in the library, but some lie among the documents. */
export const documentFilter = Object.values(documentTypes);

/** The MIME type that a name stands for. */
export const typeOfName = (fileName: string): string | undefined =>
  documentTypes[/\.(\w+)$/.exec(fileName)?.[1].toLowerCase() ?? ''];
export const extensionOfType = (contentType?: string) =>
  Object.keys(documentTypes).find((extension) => documentTypes[extension] === contentType);
/** Viewers choose by the extension, which a name may lack: a date in it ends with a point and digits, too. */
export const withExtension = (fileName: string, contentType?: string) => {
  const extension = typeOfFile(fileName) === unknownType ? extensionOfType(contentType) : undefined;
  return extension ? `${fileName}.${extension}` : fileName;
};
