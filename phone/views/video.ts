import { playerOf } from '../modules/players';
import { happen } from '../screen/events';
import { type Kind, propsOf } from '../screen/view';
import { tellLater } from './tellLater';

export const video: Kind = {
  update: (view, before) => {
    const { player, nativeControls = true, contentFit = 'contain' } = propsOf(view);
    const element = playerOf(player)?.element;
    if (!element) return;
    element.controls = nativeControls;
    element.style.cssText = `position:absolute;inset:0;width:100%;height:100%;object-fit:${contentFit}`;
    if (player === before.player) return;
    view.element.replaceChildren(element);
    if (element.readyState > 1) tellLater(view, 'topFirstFrameRender');
    else element.onloadeddata = () => happen(view.family, 'topFirstFrameRender', {}, 'DEFAULT');
  },
};
