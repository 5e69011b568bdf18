import { CameraView } from 'expo-camera';
import { ImageManipulator } from 'expo-image-manipulator';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { audioSession } from '@/platform/audioSession/audioSession';
import { system } from '@/platform/system/system';
import { keepFile } from './keepFile';
import { savePhoto } from './keepPhoto';
import { toCameraError } from './toCameraError';
import type { CameraProps, Flash } from './types';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Creates a promise that resolves when the camera is ready. Requests for photos wait for it, because before that Android never
 * answers them and iOS rejects them.
 */
const createStart = () => {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  return { end, ended };
};

/** A camera with a live preview, which takes photos, records videos and scans codes. */
export const Camera = ({
  ref,
  facing,
  mode,
  hasTorch = false,
  hasWideLens = false,
  followsDevice = false,
  codeTypes,
  onCode,
  onReady,
  onError,
  style,
}: CameraProps) => {
  const view = useRef<CameraView>(null);
  const [flash, setFlash] = useState<Flash>('off');
  const [isReady, setReady] = useState(false);
  const [lens, setLens] = useState<string>();
  const [start] = useState(createStart);
  useEffect(() => start.end, [start]);

  useImperativeHandle(ref, () => ({
    takePhoto: async (wanted) => {
      try {
        await start.ended;
        if (wanted !== flash) {
          setFlash(wanted);
          // The camera gets the new flash mode only when this component renders again, so wait for that.
          await pause(100);
        }
        const photo = await view.current?.takePictureAsync({ quality: 1, pictureRef: true });
        if (!photo) throw new Error('The camera was closed');
        return await savePhoto(ImageManipulator.manipulate(photo));
      } catch (error) {
        throw await toCameraError(error);
      }
    },
    record: async (onStart) => {
      try {
        await start.ended;
        // Choose the codec, because an iPhone's default one can't be played by most browsers and older phones.
        const recording = view.current?.recordAsync({ codec: 'avc1' });
        onStart();
        const video = await recording;
        if (!video) throw new Error('The camera was closed');
        return await keepFile(video.uri, 'mp4');
      } catch (error) {
        throw await toCameraError(error, true);
      }
    },
    stopRecording: () => view.current?.stopRecording(),
  }));

  // In video mode, an iPhone's camera stops the music of other apps even before it records, and doesn't start it again.
  // Releasing this claim does.
  useEffect(() => (mode === 'video' ? audioSession.claim('stop', 'recording') : undefined), [mode]);

  // The library doesn't report whether the camera has a flash. On phones, only the back camera has one.
  const reportReady = useEffectEvent(() => onReady?.({ hasFlash: facing === 'back' }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: after a change, the other camera is ready at once
  useEffect(() => {
    if (isReady) reportReady();
  }, [isReady, facing]);

  return (
    <CameraView
      // On Android the shutter animation can leave the whole window white.
      animateShutter={system.isIOS}
      barcodeScannerSettings={codeTypes && { barcodeTypes: codeTypes }}
      enableTorch={hasTorch}
      facing={facing}
      flash={flash}
      mode={mode === 'video' ? 'video' : 'picture'}
      // Find the wide lens by the word "ultra", because the lens names are in the phone's language but always contain this
      // word.
      onAvailableLensesChanged={({ lenses }) => setLens(lenses.find((name) => /ultra/i.test(name)))}
      onBarcodeScanned={codeTypes && (({ data }) => onCode?.(data))}
      onCameraReady={() => {
        setReady(true);
        start.end();
      }}
      onMountError={(error) => {
        start.end();
        toCameraError(error).then(onError);
      }}
      ref={view}
      responsiveOrientationWhenOrientationLocked={followsDevice}
      selectedLens={hasWideLens ? lens : undefined}
      style={style}
      videoQuality="720p"
    />
  );
};
