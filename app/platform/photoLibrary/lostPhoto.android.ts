import { File, Paths } from 'expo-file-system';
import { ImageManipulator } from 'expo-image-manipulator';
import { savePhoto } from '@/platform/camera/keepPhoto';
import { documentsPath, files } from '@/platform/files/files';
import { restart } from '@/platform/restart/restart';
import type { LostPhoto, PickedFile } from './types';

const NEXT = `${documentsPath}/whenChosen.json`;
/** The Android activity writes the address of the chosen photo to this file, also if the app was closed in the meantime. */
const chosenFile = () => new File(Paths.cache, 'chosen.txt');

/** Marks the places in the stored action where the values of the chosen photo will be filled in. */
const MARK = 'chosen:';
const names: (keyof PickedFile)[] = ['path', 'uri', 'width', 'height', 'size', 'fileName', 'type'];
const unknown = Object.fromEntries(names.map((name) => [name, MARK + name])) as unknown as PickedFile;

let isOpen = false;

export const lostPhoto: LostPhoto = {
  async expect(next) {
    isOpen = true;
    const chosen = chosenFile();
    if (chosen.exists) chosen.delete();
    if (next) await files.write(NEXT, JSON.stringify(next(unknown)));
  },
  async forget() {
    isOpen = false;
    if (await files.exists(NEXT)) await files.remove(NEXT);
  },
  handleNewWindow() {
    // If the photo library was open, it would send the chosen photo to the old window, which no longer exists. The library
    // can't open again until the JavaScript restarts.
    if (isOpen) restart();
  },
  async take() {
    if (!(await files.exists(NEXT))) return undefined;
    const next = await files.read(NEXT);
    await files.remove(NEXT);
    const chosen = chosenFile();
    const address = chosen.exists && (await chosen.text());
    if (!address) return undefined;
    const photo: PickedFile = {
      ...(await savePhoto(ImageManipulator.manipulate(address))),
      fileName: 'photo.jpg',
      type: 'image/jpeg',
    };
    return JSON.parse(next, (_name, value) =>
      typeof value === 'string' && value.startsWith(MARK) ? photo[value.slice(MARK.length) as keyof PickedFile] : value,
    );
  },
};
