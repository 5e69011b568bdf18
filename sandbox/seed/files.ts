import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import type { Call } from '../api';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** What the app has uploaded, oldest first; the id is the place in the list, from 1 on. A deleted file leaves a gap. */
    files: (StoredFile | undefined)[];
    /** What an upload does, by its `attachType`. Features add theirs in their seeds. */
    uploads: Record<string, (upload: Upload) => object | undefined>;
    /** What else goes with a deleted file, by its `attachType`. */
    removals: Record<string, (data: StoredFile['data']) => void>;
  }
}

export type StoredFile = {
  type: string;
  content: Buffer;
  modified: number;
  /** What the app told of the file: to what it belongs, its name and more. */
  data: { attachTo: number | string; attachType: string; [further: string]: any };
};

/** A file that has come whole. What is made of it goes into the answer. */
export type Upload = Pick<StoredFile, 'data'> & { id: number } & Pick<Call, 'account' | 'push' | 'send'>;

const host = `https://api.${build.apiEndpoint}.com/${appConstants.APIVersion}`;

/** Where anyone who has the address finds the file. */
export const fileAddress = (id: number) => `${host}/file/getFile?id=${id}`;
/** The same of what the business's media server has. */
export const mediaAddress = (name: string) => `${host}/media/${name}`;

export const seedFiles: Seed = (business) => {
  business.files = [];
  business.uploads = {};
  business.removals = {};
};
