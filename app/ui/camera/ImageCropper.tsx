import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { colorTable } from '@/common/theme/colorTable';
import { cropToSquare } from '@/platform/camera/cropToSquare';
import type { Photo } from '@/platform/camera/types';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { PureButton } from '@/ui/buttons/PureButton';
import { CameraControlsWithHooks } from '@/ui/camera/controls/CameraControlsWithHooks';
import { CONTROLS_MEDIA_TYPE } from '@/ui/camera/controls/types';
import { coverSize, limitPlacing, type Placing, type Size, squareInFrame } from '@/ui/camera/cropArea';
import { PhotoStage } from '@/ui/camera/PhotoStage';
import { runtimeErrorHandler } from '@/ui/camera/runtimeErrorHandler';

type Props = {
  /** The image to crop. Without it the user takes a photo first. */
  uri?: string;
  /** The width and height of the result, in pixels. Without it the selected part keeps its size. */
  side?: number;
  onCancel: () => void;
  onCrop: (photo: Photo) => void;
};

const swapped = ({ width, height }: Size): Size => ({ width: height, height: width });

const AT_REST: Placing = { x: 0, y: 0, scale: 1 };

type CropperProps = Props & { uri: string; onRetake?: () => void };

/** Lets the user move an image behind a square frame: by dragging, pinching, turning, or a double tap to enlarge. */
const Cropper = ({ uri, side, onCancel, onRetake, onCrop }: CropperProps) => {
  const address = useFileAddress(uri);
  const [upright, setUpright] = useState<Size>();
  const [turns, setTurns] = useState(0);
  const [frame, setFrame] = useState(0);
  const [isCropping, setCropping] = useState(false);
  const placing = useSharedValue(AT_REST);

  useEffect(() => {
    if (address) Image.getSize(address, (width, height) => setUpright({ width, height }), runtimeErrorHandler);
  }, [address]);

  const isOnSide = turns % 2 === 1;
  const picture = upright && isOnSide ? swapped(upright) : upright;
  const cover = picture ? coverSize(picture, frame) : { width: frame, height: frame };
  const turn = () => {
    placing.set(AT_REST);
    setTurns(turns + 1);
  };
  // The user can drag and pinch at the same time. So each gesture adds only its latest change to the current position and size.
  const pan = Gesture.Pan().onChange(({ changeX, changeY }) => {
    const { x, y, scale } = placing.get();
    placing.set(limitPlacing({ x: x + changeX, y: y + changeY, scale }, cover, frame));
  });
  const pinch = Gesture.Pinch().onChange(({ scaleChange }) => {
    const { x, y, scale } = placing.get();
    placing.set(limitPlacing({ x, y, scale: scale * scaleChange }, cover, frame));
  });
  // Two quick drags aren't mistaken for a double tap, because a drag cancels this gesture.
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(() => {
      const { x, y, scale } = placing.get();
      placing.set(withTiming(limitPlacing({ x, y, scale: scale > 1 ? 1 : 2 }, cover, frame)));
    });

  const place = useAnimatedStyle(() => {
    const { x, y, scale } = placing.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }, { rotate: `${turns * 90}deg` }] };
  });

  const crop = async () => {
    if (!picture || isCropping) return;
    setCropping(true);
    try {
      onCrop(await cropToSquare(uri, squareInFrame(picture, frame, placing.get()), { turns, side }));
    } catch {
      runtimeErrorHandler();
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
        <GestureDetector gesture={Gesture.Race(doubleTap, Gesture.Simultaneous(pan, pinch))}>
          <View style={[styles.frame, { width: frame, height: frame }]} testID="cropFrame">
            {address && picture && (
              <Animated.Image source={{ uri: address }} style={[isOnSide ? swapped(cover) : cover, place]} />
            )}
          </View>
        </GestureDetector>
      </View>
      <View style={styles.turn}>
        <PureButton onPress={turn} text="Turn" textColor={white} textSize={20} />
      </View>
    </PhotoStage>
  );
};

/** Crops an image to a square, for profiles and meals. */
export const ImageCropper = ({ uri, side, onCancel, onCrop }: Props) => {
  const [taken, setTaken] = useState<string>();
  const chosen = uri ?? taken;
  if (chosen) {
    const onRetake = uri ? undefined : () => setTaken(undefined);
    return <Cropper key={chosen} onCancel={onCancel} onCrop={onCrop} onRetake={onRetake} side={side} uri={chosen} />;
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
  turn: { alignSelf: 'center', marginBottom: 16 },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    outlineColor: white,
    outlineStyle: 'solid',
    outlineWidth: 1,
  },
});
