const office = 'application/vnd.openxmlformats-officedocument';

/** The MIME types of documents that users send each other, by file extension. */
export const documentTypes: Record<string, string> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: `${office}.wordprocessingml.document`,
  xls: 'application/vnd.ms-excel',
  xlsx: `${office}.spreadsheetml.sheet`,
  ppt: 'application/vnd.ms-powerpoint',
  pptx: `${office}.presentationml.presentation`,
  rtf: 'application/rtf',
  txt: 'text/plain',
  csv: 'text/csv',
  jpg: 'image/jpeg',
  png: 'image/png',
};

/**
 * The types that are safe to open. Files that can contain scripts, such as SVG, are missing: a browser would run the scripts as
 * the app's own.
 */
const harmless = new Map(
  Object.entries({
    ...documentTypes,
    gif: 'image/gif',
    heic: 'image/heic',
    jpeg: 'image/jpeg',
    webp: 'image/webp',
    aac: 'audio/aac',
    m4a: 'audio/mp4',
    mp3: 'audio/mpeg',
    wav: 'audio/wav',
    m4v: 'video/mp4',
    mov: 'video/quicktime',
    mp4: 'video/mp4',
    webm: 'video/webm',
  }),
);

/** The MIME type of files with unknown content. */
export const unknownType = 'application/octet-stream';

/** The MIME type with which a file is opened. Only the file extension counts, because the sender may have stated any type. */
export const typeOfFile = (name: string) => harmless.get(/\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? '') ?? unknownType;
