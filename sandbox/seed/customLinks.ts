/*
 * Fills the home screen links of three businesses from one shared set of pages, a PDF and a zone
 * link. The PDF is stored in `business.files` first, so that its link can carry the file's ID.
 * `business.files` and groups 10, 20 and 30 must exist before this seed runs.
 */
import { type CustomLink, CustomLinkType, type WidgetLocation } from '@/feature/home/customLinks/types';
import type { Seed } from '../business';
import { drawPdf } from './attachments';

declare module '../business' {
  interface Business {
    /** The links by business id and by their place in the app. */
    customLinks: Record<number, Partial<Record<WidgetLocation, { sectionTitle: string; customLinks: CustomLink[] }>>>;
  }
}

const { link, myZone, pdf } = CustomLinkType;

export const seedCustomLinks: Seed = (business) => {
  // `push` returns the new length, so a file's ID is its position counted from one. Removing or
  // reordering files would break the links.
  const file = (lines: string[]) =>
    business.files.push({
      type: 'application/pdf',
      content: drawPdf(lines),
      modified: Date.now(),
      data: { attachTo: 'business', attachType: 'customLink' },
    });
  const page = (customLinkID: string, title: string, icon: string, orderIndex: number): CustomLink => ({
    customLinkID,
    title,
    icon,
    orderIndex,
    type: link,
    url: `https://northside.example/${customLinkID}`,
  });
  const rules: CustomLink = {
    customLinkID: 'rules',
    title: 'House Rules',
    icon: 'pdfFile',
    orderIndex: 3,
    type: pdf,
    fileID: file(['House rules', 'Wipe the equipment after use.', 'Put the weights back.', 'Be kind.']),
  };
  const timetable = page('timetable', 'Timetable', 'classTimetable', 1);
  const shop = page('apparel', 'Apparel', 'apparel', 2);
  const zone: CustomLink = { customLinkID: 'zone', icon: 'myZone', orderIndex: 4, type: myZone };
  const links = {
    dash: { sectionTitle: 'Quick Links', customLinks: [rules, timetable, shop, zone] },
    more: { sectionTitle: 'From Us', customLinks: [timetable, rules] },
  };
  // All three businesses share the same object, so changing one's links in place changes the
  // others' too.
  business.customLinks = { 10: links, 20: links, 30: links };
  for (const id of [10, 20, 30]) {
    const group = business.groups[id];
    group.addons = { ...group.addons, customLinks: { enabled: true } };
  }
};
