import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { concatMap, Observable } from 'rxjs';
import { InfoBox, size } from '@/ui/appoverlay/InfoBox';
import { infoBlock, subscribe, type Tile } from '@/ui/appoverlay/infoBlock';

/** Holds the app, and shows above it the short confirmations that `infoBlock` asks for. */
export const AppOverlay = ({ children }: { children: ReactNode }) => {
  const [tile, setTile] = useState<Tile>();
  const [shown] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const fade = (toValue: number, duration: number) =>
      Animated.timing(shown, { toValue, duration, useNativeDriver: false });
    const show$ = (next: Tile) =>
      new Observable<never>((done) => {
        setTile(next);
        const animation = Animated.sequence([fade(1, 150), Animated.delay(200), fade(0, 600)]);
        animation.start(() => {
          setTile(undefined);
          done.complete();
        });
        return () => animation.stop();
      });
    const tiles$ = new Observable<Tile>((tiles) => subscribe(infoBlock.type, (next) => tiles.next(next)));
    const showing = tiles$.pipe(concatMap(show$)).subscribe();
    return () => showing.unsubscribe();
  }, [shown]);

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
  tile: { position: 'absolute', top: '50%', left: '50%', marginTop: -size / 2, marginLeft: -size / 2 },
});
