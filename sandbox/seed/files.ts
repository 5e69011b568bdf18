import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** What the app has uploaded, oldest first; the id is the place in the list, from 1 on. */
    files: StoredFile[];
  }
}

export type StoredFile = {
  type: string;
  content: Buffer;
  modified: number;
  /** What the app told of the file: to what it belongs, its name and more. */
  data: { attachTo: number | string; attachType: string; [further: string]: any };
};

/** Where anyone who has the address finds the file. */
export const fileAddress = (id: number) =>
  `https://api.${build.apiEndpoint}.com/${appConstants.APIVersion}/file/getFile?id=${id}`;

export const seedFiles: Seed = (business) => {
  business.files = [];
};
