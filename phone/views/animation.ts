import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
import { type Kind, propsOf } from '../screen/view';

/** Plays animation files. */
export const animation: Kind<{ player?: AnimationItem }> = {
  update: (view, before) => {
    const { sourceJson, autoPlay, loop } = propsOf(view);
    if (sourceJson && sourceJson !== before.sourceJson) {
      view.state.player?.destroy();
      view.state.player = lottie.loadAnimation({
        container: view.element,
        renderer: 'svg',
        autoplay: autoPlay,
        animationData: JSON.parse(sourceJson),
      });
    }
    const { player } = view.state;
    if (player) player.loop = loop;
  },
  remove: (view) => view.state.player?.destroy(),
  commands: {
    // Without a start and an end, plays the whole animation.
    play: (view, start: number, end: number) => {
      if (start >= 0 && end >= 0) view.state.player?.playSegments([start, end], true);
      else view.state.player?.goToAndPlay(0);
    },
    pause: (view) => view.state.player?.pause(),
    resume: (view) => view.state.player?.play(),
    reset: (view) => view.state.player?.stop(),
  },
};
