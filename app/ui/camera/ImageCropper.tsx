import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { colorTable } from '@/common/theme/colorTable';
import { cropToSquare } from '@/platform/camera/cropToSquare';
import type { Photo } from '@/platform/camera/types';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { coverSize, limitPlacing, type Placing, type Size, squareInFrame } from '@/ui/camera/cropArea';
import { PhotoStage } from '@/ui/camera/PhotoStage';
import { runtimeErrorHandler } from '@/ui/camera/runtimeErrorHandler';
import { CameraControlsWithHooks } from '@/ui/cameraControls/CameraControlsWithHooks';
import { CONTROLS_MEDIA_TYPE } from '@/ui/cameraControls/types';

type Props = {
  /** The picture to crop. Without it the user takes one first. */
  uri?: string;
  onCancel: () => void;
  onCrop: (photo: Photo) => void;
};

const AT_REST: Placing = { x: 0, y: 0, scale: 1 };

type CropperProps = { uri: string; onCancel: () => void; onRetake?: () => void; onCrop: Props['onCrop'] };

/** The picture moves under a square frame: dragged, pinched, or enlarged by a double tap. */
const Cropper = ({ uri, onCancel, onRetake, onCrop }: CropperProps) => {
  const address = useFileAddress(uri);
  const [picture, setPicture] = useState<Size>();
  const [frame, setFrame] = useState(0);
  const [isCropping, setCropping] = useState(false);
  const placing = useSharedValue(AT_REST);
  const before = useSharedValue(AT_REST);

  useEffect(() => {
    if (address) Image.getSize(address, (width, height) => setPicture({ width, height }), runtimeErrorHandler);
  }, [address]);

  const cover = picture ? coverSize(picture, frame) : { width: frame, height: frame };
  const remember = () => {
    'worklet';
    before.set(placing.get());
  };
  const pan = Gesture.Pan()
    .onStart(remember)
    .onUpdate(({ translationX, translationY }) => {
      const { x, y } = before.get();
      placing.set(limitPlacing({ x: x + translationX, y: y + translationY, scale: placing.get().scale }, cover, frame));
    });
  const pinch = Gesture.Pinch()
    .onStart(remember)
    .onUpdate(({ scale }) => {
      placing.set(limitPlacing({ ...placing.get(), scale: before.get().scale * scale }, cover, frame));
    });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(() => {
      const { x, y, scale } = placing.get();
      placing.set(withTiming(limitPlacing({ x, y, scale: scale > 1 ? 1 : 2 }, cover, frame)));
    });

  const place = useAnimatedStyle(() => {
    const { x, y, scale } = placing.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  const crop = async () => {
    if (!picture || isCropping) return;
    setCropping(true);
    try {
      onCrop(await cropToSquare(uri, squareInFrame(picture, frame, placing.get())));
    } catch {
      runtimeErrorHandler({});
    } finally {
      setCropping(false);
    }
  };

  return (
    <PhotoStage onCancel={onCancel} onPick={crop} onRetake={onRetake}>
      <View
        onLayout={({ nativeEvent: { layout } }) => setFrame(Math.min(layout.width, layout.height))}
        style={styles.area}
      >
        <GestureDetector gesture={Gesture.Simultaneous(pan, pinch, doubleTap)}>
          <View style={[styles.frame, { width: frame, height: frame }]} testID="cropFrame">
            {address && picture && <Animated.Image source={{ uri: address }} style={[cover, place]} />}
          </View>
        </GestureDetector>
      </View>
    </PhotoStage>
  );
};

/** Makes a square picture, as profiles show them. */
export const ImageCropper = ({ uri, onCancel, onCrop }: Props) => {
  const [taken, setTaken] = useState<string>();
  const chosen = uri ?? taken;
  if (chosen) {
    const onRetake = uri ? undefined : () => setTaken(undefined);
    return <Cropper key={chosen} onCancel={onCancel} onCrop={onCrop} onRetake={onRetake} uri={chosen} />;
  }
  return (
    <CameraControlsWithHooks
      mediaType={CONTROLS_MEDIA_TYPE.PHOTO}
      onCancel={onCancel}
      onFinish={(photo) => setTaken(photo.uri)}
    />
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', margin: 16 },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    outlineColor: white,
    outlineStyle: 'solid',
    outlineWidth: 1,
  },
});
