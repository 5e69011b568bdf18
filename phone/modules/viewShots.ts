import { drawView } from '../../app/platform/viewCapture/drawView.web';
import { isIOS } from '../engine/world';
import { viewOf } from '../screen/view';
import { lend } from './disk';

/* Takes screenshots of views with the same code as the app's browser build. */

const toData = async (picture: HTMLImageElement) => {
  const content = new FileReader();
  content.readAsDataURL(await (await fetch(picture.src)).blob());
  await new Promise((resolve) => {
    content.onload = resolve;
  });
  picture.src = content.result as string;
  await picture.decode();
};

export const viewShots = {
  captureRef: async (tag: number) => {
    const element = viewOf(tag)?.element;
    if (!element) throw new Error(`No view found with reactTag: ${tag}`);
    // An SVG picture can't load any files, so put the pictures into it.
    await Promise.all([...element.querySelectorAll<HTMLImageElement>('img[src]:not([src^=data])')].map(toData));
    const drawing = new Image();
    drawing.src = await drawView({ current: element as never });
    await drawing.decode();
    const canvas = new OffscreenCanvas(drawing.width, drawing.height);
    canvas.getContext('2d')!.drawImage(drawing, 0, 0);
    const uri = await lend('ReactNative', `${crypto.randomUUID()}.png`, await canvas.convertToBlob());
    // An iPhone returns the path instead of the address.
    return isIOS ? uri.replace('file://', '') : uri;
  },
};
