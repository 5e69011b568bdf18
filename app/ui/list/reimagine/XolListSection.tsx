import { ListSize } from '@/ui/list/ListSize';
import { ListDividerReimagine } from '@/ui/list/reimagine/ListDividerReimagine';
import { SectionHead, type SectionHeadProps } from '@/ui/list/SectionHead';
import { Cp, H6 } from '@/ui/text/Typography';

export const listSectionSize = ListSize;

/**
 * The heading of a group of settings. A heading with only a title has no line above it, because the title already separates
 * the groups.
 */
export const XolListSection = ({ topSeparator, ...rest }: SectionHeadProps) => {
  const { title, text, action, subtext, footer } = rest;
  const isTitleOnly = (title || text || action) && !subtext && !footer;
  return (
    <SectionHead
      {...rest}
      Divider={ListDividerReimagine}
      Note={Cp}
      Title={H6}
      topSeparator={topSeparator && !isTitleOnly}
    />
  );
};
