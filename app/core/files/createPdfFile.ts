import { defer } from 'rxjs';
import { files } from '@/platform/files/files';

/** Writes what came as Base64, in place of an earlier file. Servers break it into lines, which not every phone can read. */
export const createPdfFile = (path: string, base64: string) =>
  defer(() => files.write(path, base64.replace(/[\r\n]/g, ''), 'base64'));
