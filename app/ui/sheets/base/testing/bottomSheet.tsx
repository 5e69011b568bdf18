import type { BottomSheetProps } from '@gorhom/bottom-sheet';
import { makeMutable } from 'react-native-reanimated';

// @ts-expect-error: it comes without types.
export * from '@gorhom/bottom-sheet/mock';

/** Draws the header and the shade too, which the library's own mock leaves out. */
export default function BottomSheet({ backdropComponent: Shade, handleComponent: Header, children }: BottomSheetProps) {
  const animated = { animatedIndex: makeMutable(0), animatedPosition: makeMutable(0) };
  return (
    <>
      {Shade && <Shade {...animated} />}
      {Header && <Header {...animated} />}
      {children}
    </>
  );
}
