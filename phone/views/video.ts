import { isIOS } from '../engine/world';
import { playerOf } from '../modules/videos';
import { type Kind, propsOf, type View, viewOf } from '../screen/view';
import { reportLater } from './reportLater';

/** In milliseconds. The time that an iPhone needs to close its full-screen view. The video is paused meanwhile. */
const CLOSING = 300;
const leaveFullScreen = async (view: View, element: HTMLVideoElement) => {
  if (isIOS && !element.paused) {
    element.pause();
    await new Promise((resolve) => setTimeout(resolve, CLOSING));
    element.play();
  }
  reportLater(view, 'topFullscreenExit');
};

export const video: Kind = {
  update: (view, before) => {
    const { player, nativeControls = true, contentFit = 'contain', fullscreenOptions } = propsOf(view);
    const element = playerOf(player)?.element;
    if (!element) return;
    element.controls = nativeControls;
    element.setAttribute('controlsList', fullscreenOptions?.enable === false ? 'nofullscreen' : '');
    element.style.cssText = `position:absolute;inset:0;width:100%;height:100%;object-fit:${contentFit}`;
    if (player === before.player) return;
    view.element.replaceChildren(element);
    element.onfullscreenchange = () => {
      if (document.fullscreenElement === element) reportLater(view, 'topFullscreenEnter');
      else leaveFullScreen(view, element);
    };
    const reportFirstFrame = () => reportLater(view, 'topFirstFrameRender');
    if (element.readyState > 1) reportFirstFrame();
    else element.onloadeddata = reportFirstFrame;
  },
};

/** The functions that the app calls on a video view. */
export const videoFunctions = {
  async enterFullscreen(this: { nativeTag: number }) {
    await viewOf(this.nativeTag)?.element.querySelector('video')?.requestFullscreen();
  },
};
