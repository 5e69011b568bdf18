import { defer } from 'rxjs';
import { openFile } from '@/platform/fileViewer/fileViewer';

export const FileViewer = {
  /** Emits once when the phone shows the file, and fails when it can't. */
  open$: (path: string, title?: string | { displayName?: string }) =>
    defer(() => openFile(path, typeof title === 'string' ? title : title?.displayName)),
};

declare module '@/core/store/state' {
  interface Services {
    FileViewer: typeof FileViewer;
  }
}
