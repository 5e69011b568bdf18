import { defer } from 'rxjs';
import { files } from '@/platform/files/files';

/**
 * Writes a Base64 file and replaces an existing one. Removes line breaks, which some servers add and some phones can't read.
 */
export const createPdfFile = (path: string, base64: string) =>
  defer(() => files.write(path, base64.replace(/[\r\n]/g, ''), 'base64'));
