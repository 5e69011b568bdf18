import { useDispatch } from 'react-redux';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { downloadCustomPdf } from '@/feature/home/customLinks/actions';
import { type CustomLink, CustomLinkType } from '@/feature/home/customLinks/types';

/** Returns the title of a link. */
export const getLinkTitle = ({ title, type }: CustomLink) => title || type;

type Download = (fileID: number, title: string) => void;

/** Returns a function that opens a link. */
const getCustomLinksOnPress = (link: CustomLink, onDownloadCustomPdf: Download) => () => {
  const { type, url, fileID } = link;
  if (type === CustomLinkType.link && url) externalLinks.openLink(url);
  if (type === CustomLinkType.pdf && fileID) onDownloadCustomPdf(fileID, getLinkTitle(link));
  if (type === CustomLinkType.myZone) externalLinks.openMyZone();
  if (type === CustomLinkType.myAppAudio) externalLinks.openAppAudio();
};

/** Returns a press handler that opens the link and counts the press in the usage statistics. */
export const useOpenCustomLink = (link: CustomLink) => {
  const dispatch = useDispatch();
  const open = getCustomLinksOnPress(link, (fileID, title) => dispatch(downloadCustomPdf(fileID, title)));
  return () => {
    open();
    dispatch(qlUsageThrowEvent(EVENT_ACTION.CUSTOM_LINKS_OPEN, { type: link.type, title: getLinkTitle(link) }));
  };
};
