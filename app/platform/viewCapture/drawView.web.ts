import type { RefObject } from 'react';
import type { View } from 'react-native';

const read = async (address: string) => {
  const content = await (await fetch(address)).blob();
  return new Promise<string>((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.readAsDataURL(content);
  });
};

const ADDRESS = /url\("?([^")]+)"?\)/g;
/** Puts the files that styles refer to into the styles themselves, because an SVG picture can't load any files. */
const embed = async (styles: string) => {
  const addresses = new Set([...styles.matchAll(ADDRESS)].map(([, address]) => address));
  const contents = new Map<string, string>();
  await Promise.all([...addresses].map(async (address) => contents.set(address, await read(address))));
  return styles.replace(ADDRESS, (_, address) => `url("${contents.get(address)}")`);
};

/** Moves the content of the copy to the original's scroll position. A copy always starts at the top. */
const scrollLike = (element: HTMLElement, copy: HTMLElement) => {
  const copies = copy.querySelectorAll<HTMLElement>('*');
  element.querySelectorAll('*').forEach(({ scrollTop, scrollLeft }, index) => {
    if (!scrollTop && !scrollLeft) return;
    for (const child of copies[index].children as HTMLCollectionOf<HTMLElement>) {
      child.style.translate = `${-scrollLeft}px ${-scrollTop}px`;
    }
  });
};

/**
 * Draws a view to a picture, and resolves with its address. Browsers can't take a screenshot of a page, but they can draw HTML
 * inside an SVG picture. So the view is copied into one, with its styles, fonts and pictures.
 */
export const drawView = async (view: RefObject<View | null>): Promise<string> => {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error('There is no view to draw');
  // The view's own size, without any rotation on the screen.
  const { offsetWidth: width, offsetHeight: height } = element;
  const copy = element.cloneNode(true) as HTMLElement;
  copy.style.cssText += `position: static; margin: 0; width: ${width}px; height: ${height}px`;
  scrollLike(element, copy);
  for (const part of copy.querySelectorAll('[style*="url("]')) {
    part.setAttribute('style', await embed(part.getAttribute('style') ?? ''));
  }
  for (const picture of copy.querySelectorAll('image[href]')) {
    picture.setAttribute('href', await read(picture.getAttribute('href') ?? ''));
  }

  const rules = [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules].map(({ cssText }) => cssText));
  const style = document.createElement('style');
  style.textContent = await embed([...rules, '* { scrollbar-width: none }'].join('\n'));
  copy.prepend(style);

  const page = new XMLSerializer().serializeToString(copy);
  const size = `width="${width * devicePixelRatio}" height="${height * devicePixelRatio}"`;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}"><foreignObject width="100%" height="100%">${page}</foreignObject></svg>`;
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(drawing)}`;
};
