import type { BottomSheetProps } from '@gorhom/bottom-sheet';
import { makeMutable } from 'react-native-reanimated';

// @ts-expect-error: the mock has no types.
export * from '@gorhom/bottom-sheet/mock';

/** Also renders the header and the dimmed background, which the library's own mock leaves out. */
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
