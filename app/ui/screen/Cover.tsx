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

/** What lies over the content of a window, the last one on top. */
const CoversContext = createContext<[Covers, Dispatch<SetStateAction<Covers>>]>([[], () => undefined]);
const ignore = () => undefined;
const nothingKnown = [[], ignore] as [Covers, () => void];

/** Is nothing to be seen of the content of this window? */
export const useIsHidden = () => useContext(CoversContext)[0].some(({ isOpaque }) => isOpaque);

const IsCoveredContext = createContext(false);
/** Does something lie over the content in which this component stands? */
export const useIsCovered = () => useContext(IsCoveredContext);

export const CoversProvider = ({ children }: { children: ReactNode }) => (
  <CoversContext value={useState<Covers>([])}>
    <IsCoveredContext value={false}>{children}</IsCoveredContext>
  </CoversContext>
);

/** The content of a window. While something lies over it, screen readers and the keyboard's focus don't find it. */
export const Coverable = ({ children }: { children: ReactNode }) => {
  const [covers] = useContext(CoversContext);
  return (
    <Hideable isHidden={covers.length > 0} style={styles.content}>
      {/* What opens within the content would be hidden with it. */}
      <CoversContext value={nothingKnown}>
        <IsCoveredContext value={covers.length > 0}>{children}</IsCoveredContext>
      </CoversContext>
    </Hideable>
  );
};

const TitleContext = createContext<string | undefined>(undefined);
/** The `nativeID` by which the title of a menu or a sheet gives it its name. */
export const useTitleID = () => useContext(TitleContext);

type Props = ViewProps & {
  /** Whether everything else has to wait for it. */
  isModal?: boolean;
  /** Nothing behind it can be seen, so that hints about that wait. */
  isOpaque?: boolean;
};

/** A menu, a sheet or a hint over the content of a window, of which the one on top can be read and reached. */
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
      {/* What it opens within itself would be hidden with it. */}
      <CoversContext value={within}>
        <TitleContext value={id}>{children}</TitleContext>
      </CoversContext>
    </Hideable>
  );
};

const styles = StyleSheet.create({ content: { flex: 1 } });
