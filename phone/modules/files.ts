import { isIOS } from '../engine/world';
import { EventEmitter, SharedObject } from './anything';
import { toBytes, toText } from './bytes';
import { find, folder, INSTALLED, list, makeFolder, readFile, remove, rename, writeFile } from './disk';

/* The app's access to files, with the same restrictions as on phones. */

const pathOf = (uri: string) => decodeURIComponent(uri.replace(/^file:\/\//, '')).replace(/(?<=.)\/+$/, '');
const uriOf = (path: string) => `file://${encodeURI(path)}`;

/** True for paths in the app's own folder. The app can't access others, including the folder that it had before an update. */
const isOwn = (path: string) => path.startsWith(`${folder}/`);
const isReadable = (path: string) => isOwn(path) || path.startsWith(INSTALLED);
const need = (isSo: boolean, otherwise: string) => {
  if (!isSo) throw new Error(otherwise);
};

type CreateOptions = { intermediates?: boolean; idempotent?: boolean; overwrite?: boolean };

class FileSystemPath extends SharedObject {
  path: string;
  constructor(uri: string) {
    super();
    if (typeof uri !== 'string') throw new TypeError(`Cannot convert ${typeof uri} to an address`);
    this.path = pathOf(uri);
    if (isIOS) need(this.path.startsWith('/'), `wrong type: ${uri}`);
  }
  validatePath() {}
  get found() {
    return isReadable(this.path) ? find(this.path) : undefined;
  }
  get modificationTime() {
    return this.found?.time ?? null;
  }
  delete() {
    need(isOwn(this.path) && Boolean(this.found), `Unable to delete ${this.path}: it does not exist`);
    remove(this.path);
  }
  async move(to: FileSystemPath, { overwrite = false } = {}) {
    need(isOwn(this.path) && Boolean(this.found) && isOwn(to.path), `Unable to move ${this.path} to ${to.path}`);
    const isInto = to instanceof FileSystemDirectory && to.exists;
    const target = isInto ? `${to.path}/${this.path.split('/').pop()}` : to.path;
    need(overwrite || !find(target), `${target} already exists`);
    rename(this.path, target);
    this.path = target;
  }
}

class FileSystemFile extends FileSystemPath {
  get uri() {
    return uriOf(this.path);
  }
  get exists() {
    return Boolean(this.found?.bytes);
  }
  get size() {
    return this.found?.bytes?.length ?? null;
  }
  info() {
    const { exists, uri, size, modificationTime } = this;
    return exists ? { exists, uri, size, modificationTime } : { exists, uri };
  }
  create({ intermediates, overwrite }: CreateOptions = {}) {
    need(isOwn(this.path), `Missing permission for ${this.path}`);
    need(overwrite || !this.found, `${this.path} already exists`);
    if (intermediates) makeFolder(this.path.replace(/\/[^/]*$/, ''));
    writeFile(this.path, '');
  }
  write(content: string | Uint8Array, { encoding = 'utf8' as 'utf8' | 'base64', append = false } = {}) {
    need(isOwn(this.path), `Missing permission for ${this.path}`);
    const bytes = typeof content === 'string' ? toBytes(content, encoding) : content;
    writeFile(this.path, append && this.exists ? new Uint8Array([...this.bytesSync(), ...bytes]) : bytes);
  }
  bytesSync() {
    need(this.exists, `${this.path} is no file`);
    return new Uint8Array(readFile(this.path));
  }
  async bytes() {
    return this.bytesSync();
  }
  async text() {
    return toText(this.bytesSync());
  }
  async base64() {
    return toText(this.bytesSync(), 'base64');
  }
}

class FileSystemDirectory extends FileSystemPath {
  get uri() {
    return `${uriOf(this.path)}/`;
  }
  get exists() {
    return Boolean(this.found && !this.found.bytes);
  }
  create({ intermediates = false, idempotent }: CreateOptions = {}) {
    need(isOwn(this.path), `Missing permission for ${this.path}`);
    if (this.exists && idempotent) return;
    need(!this.found, `${this.path} already exists`);
    need(intermediates || Boolean(find(this.path.replace(/\/[^/]*$/, ''))), `There is no folder for ${this.path}`);
    makeFolder(this.path);
  }
  info() {
    const { exists, uri } = this;
    return exists ? { exists, uri, files: list(this.path) } : { exists, uri };
  }
  listAsRecords() {
    return list(this.path).map((name) => {
      const isDirectory = !find(`${this.path}/${name}`)?.bytes;
      return { isDirectory, uri: uriOf(`${this.path}/${name}`) + (isDirectory ? '/' : '') };
    });
  }
}

/** Reads the file at an address. */
export const fileAt = (uri: string) => {
  const path = pathOf(uri);
  need(isOwn(path), `There is no file ${uri}`);
  return readFile(path);
};

const group = `${folder}/group`;
for (const place of ['documents', 'cache', 'group']) makeFolder(`${folder}/${place}`);
const places = { documentDirectory: uriOf(`${folder}/documents/`), cacheDirectory: uriOf(`${folder}/cache/`) };

type Sending = {
  httpMethod: string;
  uploadType: number;
  headers?: Record<string, string>;
  fieldName?: string;
  mimeType?: string;
  parameters?: Record<string, string>;
};
/** Uploads a file, either alone or as a part of a form. */
class FileSystemUploadTask extends SharedObject {
  controller = new AbortController();
  cancel = () => this.controller.abort();
  start = async (url: string, { uri }: { uri: string }, sending: Sending) => {
    const { httpMethod: method, uploadType, headers, fieldName = 'file', mimeType, parameters } = sending;
    const file = new Blob([fileAt(uri)], { type: mimeType });
    const form = new FormData();
    for (const [name, text] of Object.entries(parameters ?? {})) form.append(name, text);
    if (uploadType) form.append(fieldName, file, uri.split('/').pop());
    const own = new Headers(headers);
    // Phones replace this header with the form's own, which contains the separator between its parts.
    if (uploadType) own.delete('content-type');
    const body = uploadType ? form : file;
    const answer = await fetch(url, { method, headers: own, body, signal: this.controller.signal });
    return { status: answer.status, headers: Object.fromEntries(answer.headers), body: await answer.text() };
  };
}

export const fileSystem = {
  ...places,
  bundleDirectory: isIOS ? uriOf(INSTALLED) : 'asset://',
  // The folder that an iPhone app shares with its widgets. Unlike the others it is a path, not an address.
  ...(isIOS && { appleSharedContainers: { 'group.com.quillmoor.app': group } }),
  availableDiskSpace: 1e10,
  totalDiskSpace: 1e11,
  FileSystemFile,
  FileSystemDirectory,
  FileSystemUploadTask,
  info: (uri: string) => {
    const { found } = new FileSystemPath(uri);
    return { exists: Boolean(found), isDirectory: found ? !found.bytes : null };
  },
};

/** The running downloads by id. */
const downloads = new Map<string, AbortController>();
const progress = new EventEmitter();
/** The library's old API, which the app uses for downloads. */
export const olderFileSystem = {
  ...places,
  addListener: progress.addListener.bind(progress),
  getContentUriAsync: async (uri: string) => uri.replace(/^file:/, 'content:'),
  downloadResumableStartAsync: async (
    url: string,
    uri: string,
    id: string,
    { headers }: { headers?: Record<string, string> },
  ) => {
    const transfer = new AbortController();
    const { signal } = transfer;
    downloads.set(id, transfer);
    try {
      const answer = await fetch(url, { headers, signal });
      const totalBytesExpectedToWrite = Number(answer.headers.get('content-length') ?? -1);
      let content = new Blob();
      for await (const part of answer.body ?? []) {
        content = new Blob([content, part]);
        const data = { totalBytesWritten: content.size, totalBytesExpectedToWrite };
        progress.emit('expo-file-system.downloadProgress', { uuid: id, data });
      }
      new FileSystemFile(uri).write(new Uint8Array(await content.arrayBuffer()));
      const received = Object.fromEntries(answer.headers);
      return { uri, status: answer.status, headers: received, mimeType: received['content-type'] };
    } catch (error) {
      // A cancelled download isn't an error.
      if (signal.aborted) return null;
      throw error;
    } finally {
      downloads.delete(id);
    }
  },
  networkTaskCancelAsync: async (id: string) => downloads.get(id)?.abort(),
  readAsStringAsync: async (uri: string) => new FileSystemFile(uri.replace('asset:///', INSTALLED)).text(),
};
