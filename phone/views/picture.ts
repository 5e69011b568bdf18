import { addressOf } from '../modules/addresses';
import { happen } from '../screen/events';
import { colorOf } from '../screen/looks';
import { type Kind, propsOf } from '../screen/view';
import { tellLater } from './tellLater';

export const picture: Kind = {
  create: ({ element }) => {
    const picture = document.createElement('img');
    picture.draggable = false;
    picture.style.cssText =
      'position:absolute;inset:0;width:100%;height:100%;border-radius:inherit;pointer-events:none';
    element.append(picture);
  },
  looks: ({ resizeMode }) => ({
    objectFit: { contain: 'contain', stretch: 'fill', center: 'none' }[resizeMode as string] ?? 'cover',
  }),
  words: () => ({ role: undefined }),
  update: (view) => {
    const picture = view.element.firstElementChild as HTMLImageElement;
    const { source, src, tintColor, accessibilityLabel } = propsOf(view);
    const [first] = [source ?? src].flat();
    const address = addressOf(first?.uri ?? (typeof first === 'string' ? first : ''));
    picture.alt = accessibilityLabel ?? '';
    picture.style.objectFit = view.element.style.objectFit;
    if (address !== view.state.address) {
      view.state.address = address;
      if (address) {
        picture.src = address;
        tellLater(view, 'topLoadStart');
        picture.onload = () => {
          happen(
            view.family,
            'topLoad',
            {
              source: { uri: first?.uri, url: first?.uri, width: picture.naturalWidth, height: picture.naturalHeight },
            },
            'DEFAULT',
          );
          happen(view.family, 'topLoadEnd', {}, 'DEFAULT');
        };
        picture.onerror = () => {
          happen(view.family, 'topError', { error: `${first?.uri} can't be loaded` }, 'DEFAULT');
          happen(view.family, 'topLoadEnd', {}, 'DEFAULT');
        };
      } else {
        picture.removeAttribute('src');
        if (first?.uri) tellLater(view, 'topError', { error: `There is no ${first.uri}` });
      }
    }
    const tint = colorOf(tintColor);
    const mask =
      tint && address
        ? `url("${address}") center/${view.element.style.objectFit === 'contain' ? 'contain' : 'cover'} no-repeat`
        : '';
    Object.assign(view.element.style, { background: mask ? tint : view.element.style.backgroundColor, mask });
    picture.style.opacity = mask ? '0' : '';
  },
};
