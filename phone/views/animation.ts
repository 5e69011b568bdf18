import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
import { type Kind, propsOf } from '../screen/view';

const playerOf = ({ state }: { state: Record<string, any> }): AnimationItem | undefined => state.player;

/** Animations that were drawn as files. */
export const animation: Kind = {
  update: (view, before) => {
    const { sourceJson, autoPlay, loop } = propsOf(view);
    if (sourceJson && sourceJson !== before.sourceJson) {
      playerOf(view)?.destroy();
      view.state.player = lottie.loadAnimation({
        container: view.element,
        renderer: 'svg',
        autoplay: autoPlay,
        animationData: JSON.parse(sourceJson),
      });
    }
    const player = playerOf(view);
    if (player) player.loop = loop;
  },
  remove: (view) => playerOf(view)?.destroy(),
  commands: {
    // Without a stretch of its own it is played whole.
    play: (view, start: number, end: number) => {
      if (start >= 0 && end >= 0) playerOf(view)?.playSegments([start, end], true);
      else playerOf(view)?.goToAndPlay(0);
    },
    pause: (view) => playerOf(view)?.pause(),
    resume: (view) => playerOf(view)?.play(),
    reset: (view) => playerOf(view)?.stop(),
  },
};
