import type { Ref } from 'react';
import { ScrollView as PlatformScrollView, type ScrollViewProps } from 'react-native';
import { Scroller, useScroller } from '@/ui/screen/useScroller';

export type ScrollView = PlatformScrollView;
type Props = ScrollViewProps & { ref?: Ref<PlatformScrollView> };

/**
 * Scrolls a screen's content, as `FlatList` and `SectionList` beside it do. On a tablet the content is a column in the
 * middle, unless its style gives it another `maxWidth`, and its end can be scrolled out from under floating buttons.
 */
export const ScrollView = (props: Props) => {
  const scroller = useScroller(props);
  return (
    <Scroller horizontal={props.horizontal}>
      <PlatformScrollView scrollEventThrottle={100} {...props} {...scroller} />
    </Scroller>
  );
};
