const office = 'application/vnd.openxmlformats-officedocument';

/** By extension, the documents that people send each other. */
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

/** What holds scripts has no place here: a browser would run them as the app's own. So SVG isn't among the pictures. */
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

/** What says nothing of a file. */
export const unknownType = 'application/octet-stream';

/** The type that a file is opened as. Only its name counts, since whoever sent it may have called it anything. */
export const typeOfFile = (name: string) => harmless.get(/\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? '') ?? unknownType;
