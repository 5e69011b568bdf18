import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { concatMap, filter, Observable } from 'rxjs';
import { isMotionReduced } from '@/platform/motion/motion';
import { announce } from '@/platform/screenReader/announce';
import { InfoBox } from '@/ui/dialogs/app/InfoBox';
import { infoBlock, showTile, subscribe, TILE_SIZE, type Tile } from '@/ui/dialogs/app/infoBlock';
import { animate } from '@/ui/kit/motion/animate';
import { useIsInFront } from '@/ui/screen/windows';

/** Wraps the content of a window, and shows the short confirmations of `infoBlock` above it. */
export const AppOverlay = ({ children }: { children: ReactNode }) => {
  const [tile, setTile] = useState<Tile>();
  const [shown] = useState(() => new Animated.Value(0));
  const isInFront = useIsInFront();

  useEffect(() => {
    const fade = (toValue: number, duration: number) => animate(shown, { toValue, duration, useNativeDriver: false });
    const show$ = (next: Tile) =>
      new Observable<never>((done) => {
        setTile(next);
        announce(next.text, 'high');
        // With reduced motion the confirmation disappears at once instead of fading out. So it stays longer, to give the user
        // time to read it.
        const rest = Animated.delay(isMotionReduced() ? 950 : 200);
        const animation = Animated.sequence([fade(1, 150), rest, fade(0, 600)]);
        animation.start(({ finished }) => {
          setTile(undefined);
          // If this window closes while the confirmation is visible, the window behind it shows the confirmation again.
          if (!finished) showTile(next);
          done.complete();
        });
        return () => animation.stop();
      });
    const tiles$ = new Observable<Tile>((tiles) => subscribe(infoBlock.type, (next) => tiles.next(next)));
    const showing = tiles$.pipe(filter(isInFront), concatMap(show$)).subscribe();
    return () => showing.unsubscribe();
  }, [shown, isInFront]);

  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.85, 1] });
  return (
    <View style={styles.app}>
      {children}
      {tile && (
        <Animated.View style={[styles.tile, { opacity: shown, transform: [{ scale }] }]}>
          <InfoBox {...tile} />
        </Animated.View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  app: { flex: 1 },
  tile: { position: 'absolute', top: '50%', left: '50%', marginTop: -TILE_SIZE / 2, marginLeft: -TILE_SIZE / 2 },
});
