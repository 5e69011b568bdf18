import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  useContext,
  useId,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { StyleSheet, type ViewProps } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';

type Covers = readonly { id: string; isOpaque: boolean }[];

/** The components that cover the content of a window. The last one is on top. */
const CoversContext = createContext<[Covers, Dispatch<SetStateAction<Covers>>]>([[], () => undefined]);
const ignore = () => undefined;
const nothingKnown = [[], ignore] as [Covers, () => void];

/** True if the content of this window is completely covered. */
export const useIsHidden = () => useContext(CoversContext)[0].some(({ isOpaque }) => isOpaque);

const IsCoveredContext = createContext(false);
/** True if another component covers the content that this component belongs to. */
export const useIsCovered = () => useContext(IsCoveredContext);

export const CoversProvider = ({ children }: { children: ReactNode }) => (
  <CoversContext value={useState<Covers>([])}>
    <IsCoveredContext value={false}>{children}</IsCoveredContext>
  </CoversContext>
);

/** The content of a window. While it is covered, screen readers and the keyboard focus can't reach it. */
export const Coverable = ({ children }: { children: ReactNode }) => {
  const [covers] = useContext(CoversContext);
  return (
    <Hideable isHidden={covers.length > 0} style={styles.content}>
      {/* A cover that opens inside the content would be hidden together with the content. So it isn't registered. */}
      <CoversContext value={nothingKnown}>
        <IsCoveredContext value={covers.length > 0}>{children}</IsCoveredContext>
      </CoversContext>
    </Hideable>
  );
};

const TitleContext = createContext<string | undefined>(undefined);
/** Returns the `nativeID` for the title of a menu or a sheet. Screen readers use this title as the name. */
export const useTitleID = () => useContext(TitleContext);

type Props = ViewProps & {
  /** Blocks everything behind it. */
  isModal?: boolean;
  /**
   * Set this if the component hides everything behind it. Hints that point at the hidden content then wait until it closes.
   */
  isOpaque?: boolean;
};

/**
 * Wraps a menu, a sheet or a hint that is above the content of a window. If several are open, the user can only reach the top
 * one, also with a screen reader.
 */
export const Cover = ({ isModal = true, isOpaque = false, children, ...rest }: Props) => {
  const id = useId();
  const [covers, setCovers] = useContext(CoversContext);
  useLayoutEffect(() => {
    if (!isModal) return;
    setCovers((all) => [...all, { id, isOpaque }]);
    return () => setCovers((all) => all.filter((one) => one.id !== id));
  }, [id, isModal, isOpaque, setCovers]);
  const within = useMemo(() => [covers, ignore] as [Covers, () => void], [covers]);
  const isBehind = covers.some((one) => one.id === id) && covers.at(-1)?.id !== id;
  return (
    <Hideable
      accessibilityViewIsModal={isModal}
      aria-labelledby={id}
      isHidden={isBehind}
      takesFocus={isModal}
      pointerEvents="box-none"
      role="dialog"
      {...rest}
    >
      {/* A cover that opens inside another cover would be hidden together with it. So it isn't registered. */}
      <CoversContext value={within}>
        <TitleContext value={id}>{children}</TitleContext>
      </CoversContext>
    </Hideable>
  );
};

const styles = StyleSheet.create({ content: { flex: 1 } });
