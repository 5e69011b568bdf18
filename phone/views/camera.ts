import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import { isIOS } from '../engine/world';
import { lend } from '../modules/disk';
import { stillOf } from '../modules/pictures';
import { happen } from '../screen/events';
import { type Kind, propsOf, type View, viewOf } from '../screen/view';

/* Uses the computer's camera as the phone's. */

prepareZXingModule({ overrides: { locateFile: () => '/zxing_reader.wasm' } });
const detector = new BarcodeDetector();
/** In milliseconds. How often to look for barcodes. */
const LOOK = 200;

const videoOf = (view: View) => view.element.firstElementChild as HTMLVideoElement;
const streamOf = (view: View) => videoOf(view).srcObject as MediaStream | null;
const stop = (stream: MediaStream | null) => {
  for (const track of stream?.getTracks() ?? []) track.stop();
};

const nameOf = (format: string) => ({ itf: 'itf14', qr_code: 'qr' })[format] ?? format.replace(/_(?=\d)/, '');
const lookForCodes = async (view: View) => {
  const { barcodeScannerEnabled, barcodeScannerSettings } = propsOf(view);
  const found = barcodeScannerEnabled ? await detector.detect(videoOf(view)).catch(() => []) : [];
  if (view.family.view !== view) return;
  for (const { format, rawValue } of found) {
    const code = { type: nameOf(format), data: rawValue, cornerPoints: [] };
    if (barcodeScannerSettings?.barcodeTypes.includes(code.type) ?? true)
      happen(view.family, 'topBarcodeScanned', code, 'DEFAULT');
  }
  setTimeout(lookForCodes, LOOK, view);
};

const open = async (view: View) => {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    if (view.family.view !== view) return stop(stream);
    videoOf(view).srcObject = stream;
    await videoOf(view).play();
    happen(view.family, 'topCameraReady', {}, 'DEFAULT');
    lookForCodes(view);
  } catch (error) {
    if (view.family.view === view)
      happen(view.family, 'topMountError', { message: (error as Error).message }, 'DEFAULT');
  }
};

export const camera: Kind = {
  create: (view) => {
    const video = Object.assign(document.createElement('video'), { muted: true, playsInline: true });
    video.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;object-fit:cover';
    view.element.append(video);
    open(view);
  },
  remove: (view) => stop(streamOf(view)),
};

type Handle = { nativeTag: number };
const find = ({ nativeTag }: Handle) => {
  const view = viewOf(nativeTag);
  const stream = view && streamOf(view);
  if (!stream) throw new Error('The camera is not ready yet');
  return { view, stream };
};
async function takePicture(this: Handle) {
  return stillOf(videoOf(find(this).view));
}
const recorders = new WeakMap<View, MediaRecorder>();
/** The functions that the app calls on a camera view. */
export const cameraFunctions = {
  takePicture,
  takePictureRef: takePicture,
  async record(this: Handle) {
    const { view, stream } = find(this);
    if (propsOf(view).mode !== 'video') throw new Error('The camera takes pictures');
    const recorder = new MediaRecorder(stream);
    recorders.set(view, recorder);
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => parts.push(data);
    recorder.start();
    await new Promise((resolve) => {
      recorder.onstop = resolve;
    });
    // Android returns the recording up to the moment when the camera was closed.
    if (isIOS && view.family.view !== view) throw new Error('The camera was closed');
    return { uri: await lend('Camera', `${crypto.randomUUID()}.${isIOS ? 'mov' : 'mp4'}`, new Blob(parts)) };
  },
  async stopRecording(this: Handle) {
    recorders.get(find(this).view)?.stop();
  },
};
