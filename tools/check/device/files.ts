import { resolving, SharedObject } from './anything';
import { host, isIOS } from './host';

/* The app's files, which are real ones here, and refused where the systems refuse them. */

const { files, folder, installed } = host;

const pathOf = (uri: string) => decodeURIComponent(uri.replace(/^file:\/\//, '')).replace(/(?<=.)\/+$/, '');
const uriOf = (path: string) => `file://${encodeURI(path)}`;
const find = (path: string) => files.statSync(path, { throwIfNoEntry: false });

/** Nobody gets out of the app's own folder, nor into the one that it had before an update. */
const isOwn = (path: string) => path.startsWith(`${folder}/`);
const isInstalled = (path: string) => path.startsWith(`${installed}/`);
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
    return isOwn(this.path) || isInstalled(this.path) ? find(this.path) : undefined;
  }
  get modificationTime() {
    return this.found?.mtimeMs ?? null;
  }
  delete() {
    need(isOwn(this.path) && Boolean(this.found), `Unable to delete ${this.path}: it does not exist`);
    files.rmSync(this.path, { recursive: true });
  }
  async move(to: FileSystemPath, { overwrite = false } = {}) {
    need(isOwn(this.path) && Boolean(this.found) && isOwn(to.path), `Unable to move ${this.path} to ${to.path}`);
    const target =
      to instanceof FileSystemDirectory && to.exists ? `${to.path}/${this.path.split('/').pop()}` : to.path;
    need(overwrite || !find(target), `${target} already exists`);
    files.renameSync(this.path, target);
    this.path = target;
  }
}

class FileSystemFile extends FileSystemPath {
  get uri() {
    return uriOf(this.path);
  }
  get exists() {
    return Boolean(this.found?.isFile());
  }
  get size() {
    return this.found?.size ?? null;
  }
  info() {
    const { exists, uri, size, modificationTime } = this;
    return exists ? { exists, uri, size, modificationTime } : { exists, uri };
  }
  create({ intermediates, overwrite }: CreateOptions = {}) {
    need(isOwn(this.path), `Missing permission for ${this.path}`);
    need(overwrite || !this.found, `${this.path} already exists`);
    if (intermediates) files.mkdirSync(this.path.replace(/\/[^/]*$/, ''), { recursive: true });
    files.writeFileSync(this.path, '');
  }
  write(content: string | Uint8Array, { encoding = 'utf8' as 'utf8' | 'base64', append = false } = {}) {
    need(isOwn(this.path), `Missing permission for ${this.path}`);
    files.writeFileSync(this.path, typeof content === 'string' ? host.toBytes(content, encoding) : content, {
      flag: append ? 'a' : 'w',
    });
  }
  bytesSync() {
    need(this.exists, `${this.path} is no file`);
    return new Uint8Array(files.readFileSync(this.path));
  }
  async bytes() {
    return this.bytesSync();
  }
  async text() {
    return host.toText(this.bytesSync(), 'utf8');
  }
  async base64() {
    return host.toText(this.bytesSync(), 'base64');
  }
}

class FileSystemDirectory extends FileSystemPath {
  get uri() {
    return `${uriOf(this.path)}/`;
  }
  get exists() {
    return Boolean(this.found?.isDirectory());
  }
  create({ intermediates = false, idempotent }: CreateOptions = {}) {
    need(isOwn(this.path), `Missing permission for ${this.path}`);
    if (this.exists && idempotent) return;
    need(!this.found, `${this.path} already exists`);
    files.mkdirSync(this.path, { recursive: intermediates });
  }
  info() {
    const { exists, uri } = this;
    return exists ? { exists, uri, files: files.readdirSync(this.path) } : { exists, uri };
  }
  listAsRecords() {
    return files.readdirSync(this.path, { withFileTypes: true }).map((entry) => {
      const isDirectory = entry.isDirectory();
      return { isDirectory, uri: uriOf(`${this.path}/${entry.name}`) + (isDirectory ? '/' : '') };
    });
  }
}

const group = `${folder}/group`;
for (const place of ['documents', 'cache', 'group']) files.mkdirSync(`${folder}/${place}`, { recursive: true });

const places = { documentDirectory: uriOf(`${folder}/documents/`), cacheDirectory: uriOf(`${folder}/cache/`) };

export const fileSystem = {
  ...places,
  bundleDirectory: isIOS ? installed : 'asset://',
  // What an iPhone's app shares with its widgets. It is named by its path.
  ...(isIOS && { appleSharedContainers: { 'group.com.quillmoor.app': group } }),
  FileSystemFile,
  FileSystemDirectory,
  info: (uri: string) => {
    const found = new FileSystemPath(uri).found;
    return { exists: Boolean(found), isDirectory: found?.isDirectory() ?? null };
  },
};

/** The library's older half, which the app downloads with. */
export const olderFileSystem = {
  ...places,
  downloadResumableStartAsync: async (
    url: string,
    uri: string,
    _id: string,
    { headers }: { headers?: Record<string, string> },
  ) => {
    const answer = await host.fetch(url, { headers });
    new FileSystemFile(uri).write(new Uint8Array(answer.body));
    return { uri, status: answer.status, headers: answer.headers, mimeType: answer.headers['content-type'] };
  },
  networkTaskCancelAsync: resolving(),
  readAsStringAsync: async (uri: string) => new FileSystemFile(uri.replace('asset://', installed)).text(),
};
