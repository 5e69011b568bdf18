/** The name by which Android finds a picture or file of the app: its folder and name in one word. */
export const nameOfPicture = (place: string) =>
  place
    .toLowerCase()
    .replace(/\//g, '_')
    .replace(/[^a-z0-9_]/g, '');
