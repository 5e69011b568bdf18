import type { LocalFile } from '@/platform/camera/types';

/** `type` is the MIME type, if it is known. `size` is in bytes. */
export type Document = LocalFile & { name: string; type?: string; size: number };
