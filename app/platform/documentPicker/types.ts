import type { LocalFile } from '@/platform/camera/types';

/** `type` is the MIME type, which isn't known of every file. `size` counts the bytes. */
export type Document = LocalFile & { name: string; type?: string; size: number };
