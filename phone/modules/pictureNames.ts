/** By which Android knows what came with the app: a picture's folder and name in one. */
export const nameOfPicture = (place: string) =>
  place
    .toLowerCase()
    .replace(/\//g, '_')
    .replace(/[^a-z0-9_]/g, '');
