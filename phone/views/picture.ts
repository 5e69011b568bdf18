import { addressOf } from '../modules/addresses';
import { happen } from '../screen/events';
import { colorOf } from '../screen/looks';
import { type Kind, type Props, propsOf } from '../screen/view';
import { reportLater } from './reportLater';

const sourceOf = ({ source, src }: Props) => {
  const [first] = [source ?? src].flat();
  return { first, address: addressOf(first?.uri ?? (typeof first === 'string' ? first : '')) };
};

/** The styles that show a picture as a background, in a single colour if `tint` is given. */
const paint = (address: string, fit: string, tint?: string) => {
  const image = `url("${address}") center/${fit} no-repeat`;
  return tint ? { background: tint, mask: image } : { background: image };
};

/** The styles of a picture within a text, which has no view of its own. */
export const inlineLooks = (props: Props) => {
  const { address } = sourceOf(props);
  return address ? paint(address, 'contain', colorOf(props.tintColor)) : {};
};

export const picture: Kind<{ address?: string }> = {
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
    const { tintColor, accessibilityLabel } = propsOf(view);
    const { first, address } = sourceOf(propsOf(view));
    picture.alt = accessibilityLabel ?? '';
    picture.style.objectFit = view.element.style.objectFit;
    if (address !== view.state.address) {
      view.state.address = address;
      if (address) {
        picture.src = address;
        reportLater(view, 'topLoadStart');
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
        if (first?.uri) reportLater(view, 'topError', { error: `There is no ${first.uri}` });
      }
    }
    const tint = colorOf(tintColor);
    const isTinted = Boolean(tint && address);
    const fit = view.element.style.objectFit === 'contain' ? 'contain' : 'cover';
    const plain = { background: view.element.style.backgroundColor, mask: '' };
    Object.assign(view.element.style, isTinted ? paint(address, fit, tint) : plain);
    picture.style.opacity = isTinted ? '0' : '';
  },
};
