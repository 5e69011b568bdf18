import { documentTypes, typeOfFile, unknownType } from '@/platform/files/mimeTypes';

/** Simple file types for display, instead of MIME types. */
export const fileType = {
  excel: 'excel',
  file: 'file',
  pdf: 'pdf',
  powerpoint: 'powerpoint',
  word: 'word',
  image: 'image',
} as const;
export type FileType = (typeof fileType)[keyof typeof fileType];

/** The MIME types of office documents are long, but contain one of these words. */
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
/** Formats a file size. Uses units of 1000, as phones do. */
export const formatBytes = (bytes: number) => {
  const unit = Math.min(Math.floor(Math.log10(Math.max(bytes, 1)) / 3), UNITS.length - 1);
  const size = bytes / 1000 ** unit;
  return `${size < 10 && unit > 0 ? size.toFixed(1) : Math.round(size)} ${UNITS[unit]}`;
};

/** The document types that can be sent. Includes images, since some are stored among the documents. */
export const documentFilter = Object.values(documentTypes);

/** The MIME type for a file name's extension. */
export const typeOfName = (fileName: string): string | undefined =>
  documentTypes[/\.(\w+)$/.exec(fileName)?.[1].toLowerCase() ?? ''];
export const extensionOfType = (contentType?: string) =>
  Object.keys(documentTypes).find((extension) => documentTypes[extension] === contentType);
/**
 * Adds the missing extension to a file name, since viewers need it to recognize the type. A name can end with a dot and digits
 * without having an extension, such as "Meal plan 12.05".
 */
export const withExtension = (fileName: string, contentType?: string) => {
  const extension = typeOfFile(fileName) === unknownType ? extensionOfType(contentType) : undefined;
  return extension ? `${fileName}.${extension}` : fileName;
};
