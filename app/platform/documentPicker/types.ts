import type { LocalFile } from '@/platform/camera/types';

/** `type` is the MIME type, `size` counts the bytes. Neither is known of every file. */
export type Document = LocalFile & { name: string; type?: string; size?: number };
