import { defer } from 'rxjs';
import { openFile } from '@/platform/fileViewer/fileViewer';

export const FileViewer = {
  /** Opens a file on the phone. Emits when the file has been opened, and fails if the phone can't open it. */
  open$: (path: string, title?: string | { displayName?: string }) =>
    defer(() => openFile(path, typeof title === 'string' ? title : title?.displayName)),
};

declare module '@/core/store/state' {
  interface Services {
    FileViewer: typeof FileViewer;
  }
}
