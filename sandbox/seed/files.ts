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

export const seedFiles: Seed = (business) => {
  business.files = [];
};
