import { BarcodeDetector, prepareZXingModule } from 'barcode-detector';
import { Asset } from 'expo-asset';
import { CameraView } from 'expo-camera';
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { keepFile } from './keepFile';
import { keepPhoto } from './keepPhoto';
import { toCameraError } from './toCameraError';
import type { CameraProps } from './types';
import { useStreamsEnd } from './useStreamsEnd.web';

// Few browsers can read barcodes, so this library does it. By default, it would download its WebAssembly file from a foreign
// server.
Object.assign(globalThis, { BarcodeDetector: Object(globalThis).BarcodeDetector ?? BarcodeDetector });
prepareZXingModule({
  overrides: { locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri },
});

const videoType = () =>
  ['video/mp4;codecs=avc1,mp4a.40.2', 'video/mp4'].find((type) => MediaRecorder.isTypeSupported(type)) ?? 'video/webm';

/** Records until `stop` is called, or until the camera is closed. */
const startRecorder = (stream: MediaStream) => {
  const recorder = new MediaRecorder(stream, { mimeType: videoType() });
  const parts: Blob[] = [];
  const video = new Promise<Blob>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => parts.push(data);
    recorder.onstop = () => resolve(new Blob(parts, { type: recorder.mimeType.split(';')[0] }));
    recorder.onerror = () => reject(new Error('The browser could not record'));
  });
  recorder.start();
  return { video, stop: () => recorder.state !== 'inactive' && recorder.stop() };
};

/** A camera with a live preview, which takes photos, records videos and scans codes. */
export const Camera = ({ ref, facing, hasTorch = false, codeTypes, onCode, onReady, onError, style }: CameraProps) => {
  useStreamsEnd(facing);
  const frame = useRef<View>(null);
  const view = useRef<CameraView>(null);
  const stopRecorder = useRef<() => void>(undefined);
  // The library always calls the first `onCode` that it got. So it gets a function that calls the latest one, which this ref
  // contains.
  const latestOnCode = useRef(onCode);
  useEffect(() => {
    latestOnCode.current = onCode;
  });

  const stream = () =>
    (frame.current as unknown as HTMLElement | null)?.querySelector('video')?.srcObject as MediaStream | null;

  useImperativeHandle(ref, () => ({
    takePhoto: async () => {
      try {
        const photo = await view.current?.takePictureAsync({ quality: 0.9, imageType: 'jpg' });
        if (!photo) throw new Error('The camera was closed');
        return await keepPhoto(photo);
      } catch (error) {
        throw await toCameraError(error);
      }
    },
    record: async (onStart) => {
      let sound: MediaStream | undefined;
      try {
        sound = await navigator.mediaDevices.getUserMedia({ audio: true });
        const picture = stream();
        if (!picture) throw new Error('The camera was closed');
        const { video, stop } = startRecorder(
          new MediaStream([...picture.getVideoTracks(), ...sound.getAudioTracks()]),
        );
        stopRecorder.current = stop;
        onStart();
        const content = await video;
        return await keepFile(URL.createObjectURL(content), content.type === 'video/mp4' ? 'mp4' : 'webm');
      } catch (error) {
        throw await toCameraError(error, true);
      } finally {
        for (const track of sound?.getTracks() ?? []) track.stop();
      }
    },
    stopRecording: () => stopRecorder.current?.(),
  }));
  useEffect(() => () => stopRecorder.current?.(), []);

  const reportReady = useEffectEvent(() => {
    const [track] = stream()?.getVideoTracks() ?? [];
    const abilities: MediaTrackCapabilities & { torch?: boolean } = track?.getCapabilities() ?? {};
    onReady?.({ hasFlash: !!abilities.torch });
  });
  useEffect(() => {
    const element = frame.current as unknown as HTMLElement;
    const hear = () => reportReady();
    // The video element's event doesn't bubble up to this element, so listen in the capture phase.
    element.addEventListener('canplaythrough', hear, true);
    return () => element.removeEventListener('canplaythrough', hear, true);
  }, []);

  return (
    <View ref={frame} style={style}>
      <CameraView
        barcodeScannerSettings={codeTypes && { barcodeTypes: codeTypes }}
        enableTorch={hasTorch}
        facing={facing}
        onBarcodeScanned={codeTypes && (({ data }) => latestOnCode.current?.(data))}
        onMountError={(error) => toCameraError(error).then(onError)}
        ref={view}
        style={{ flex: 1 }}
      />
    </View>
  );
};
