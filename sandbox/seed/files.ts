import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import type { Call } from '../api';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /**
     * The uploaded files, the oldest first. A file's id is its position, starting with 1. A deleted file leaves an empty entry.
     */
    files: (StoredFile | undefined)[];
    /** Called after an upload, by its `attachType`. Features add their functions in their seeds. */
    uploads: Record<string, (upload: Upload) => object | undefined>;
    /** Called after a file has been deleted, by its `attachType`. */
    removals: Record<string, (data: StoredFile['data']) => void>;
  }
}

export type StoredFile = {
  type: string;
  content: Buffer;
  modified: number;
  /** The metadata from the app: the item to which the file belongs, its name and more. */
  data: { attachTo: number | string; attachType: string; [further: string]: any };
};

/** A complete upload. The function's result is part of the response. */
export type Upload = Pick<StoredFile, 'data'> & { id: number } & Pick<Call, 'account' | 'push' | 'send'>;

const host = `https://api.${build.apiEndpoint}.com/${appConstants.APIVersion}`;

/** Returns the address of a file. It needs no sign-in. */
export const fileAddress = (id: number) => `${host}/file/getFile?id=${id}`;
/** Returns the address of a file on the business's media server. */
export const mediaAddress = (name: string) => `${host}/media/${name}`;

export const seedFiles: Seed = (business) => {
  business.files = [];
  business.uploads = {};
  business.removals = {};
};
