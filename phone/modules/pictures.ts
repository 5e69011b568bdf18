import { addressOf } from './addresses';
import { SharedObject } from './anything';
import { lend } from './disk';

/* The system's functions that crop, rotate and resize pictures. */

type Step = (from: OffscreenCanvas) => OffscreenCanvas;
const draw = (width: number, height: number, paint: (pen: OffscreenCanvasRenderingContext2D) => void) => {
  const canvas = new OffscreenCanvas(Math.max(1, Math.round(width)), Math.max(1, Math.round(height)));
  paint(canvas.getContext('2d')!);
  return canvas;
};
export class Picture extends SharedObject {
  constructor(public canvas: OffscreenCanvas) {
    super();
  }
  get width() {
    return this.canvas.width;
  }
  get height() {
    return this.canvas.height;
  }
  saveAsync = async ({ format = 'jpeg', compress = 1 } = {}) => {
    const content = await this.canvas.convertToBlob({ type: `image/${format}`, quality: compress });
    const uri = await lend('ImageManipulator', `${crypto.randomUUID()}.${format}`, content);
    return { uri, width: this.width, height: this.height };
  };
}
export const stillOf = (video: HTMLVideoElement) =>
  new Picture(draw(video.videoWidth, video.videoHeight, (pen) => pen.drawImage(video, 0, 0)));
export const sizeOf = async (address: string) => {
  const picture = new Image();
  picture.src = addressOf(address);
  await picture.decode();
  return { width: picture.naturalWidth, height: picture.naturalHeight };
};

const open = async (address: string) => {
  const opened = await createImageBitmap(await (await fetch(addressOf(address))).blob());
  return draw(opened.width, opened.height, (pen) => pen.drawImage(opened, 0, 0));
};
class Editing extends SharedObject {
  steps: Step[] = [];
  constructor(public source: string | Picture) {
    super();
  }
  add = (step: Step) => {
    this.steps.push(step);
    return this;
  };
  resize = ({ width, height }: { width?: number; height?: number }) =>
    this.add((from) => {
      const wide = width ?? (from.width * (height ?? from.height)) / from.height;
      const high = height ?? (from.height * wide) / from.width;
      return draw(wide, high, (pen) => pen.drawImage(from, 0, 0, wide, high));
    });
  crop = ({ originX, originY, width, height }: Record<string, number>) =>
    this.add((from) => draw(width, height, (pen) => pen.drawImage(from, -originX, -originY)));
  rotate = (degrees: number) =>
    this.add((from) => {
      const isTurned = degrees % 180 !== 0;
      const [width, height] = isTurned ? [from.height, from.width] : [from.width, from.height];
      return draw(width, height, (pen) => {
        pen.translate(width / 2, height / 2);
        pen.rotate((degrees * Math.PI) / 180);
        pen.drawImage(from, -from.width / 2, -from.height / 2);
      });
    });
  renderAsync = async () => {
    const whole = typeof this.source === 'string' ? await open(this.source) : this.source.canvas;
    return new Picture(this.steps.reduce((from, step) => step(from), whole));
  };
}
export const imageManipulator = { Context: Editing, manipulate: (source: string | Picture) => new Editing(source) };
