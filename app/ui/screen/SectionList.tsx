import type { Ref } from 'react';
import { type DefaultSectionT, SectionList as PlatformSectionList, type SectionListProps } from 'react-native';
import { Scroller, useScroller } from '@/ui/screen/useScroller';
import { WINDOW_SIZE } from '@/ui/screen/windowSize';

export type SectionList<Row = any, Section = DefaultSectionT> = PlatformSectionList<Row, Section>;
type Props<Row, Section> = SectionListProps<Row, Section> & { ref?: Ref<PlatformSectionList<Row, Section>> };

/** A long list with sections that fills a screen: see `FlatList`. */
export const SectionList = <Row, Section = DefaultSectionT>(props: Props<Row, Section>) => {
  const scroller = useScroller({ keyboardDismissMode: 'on-drag', ...props, isEmpty: !props.sections.length });
  return (
    <Scroller horizontal={props.horizontal}>
      <PlatformSectionList windowSize={WINDOW_SIZE} {...props} {...scroller} />
    </Scroller>
  );
};
