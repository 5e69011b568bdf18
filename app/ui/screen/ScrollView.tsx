import type { Ref } from 'react';
import { ScrollView as PlatformScrollView, type ScrollViewProps } from 'react-native';
import { Scroller, useScroller } from '@/ui/screen/useScroller';

export type ScrollView = PlatformScrollView;
type Props = ScrollViewProps & { ref?: Ref<PlatformScrollView> };

/**
 * Scrolls the content of a screen, like `FlatList` and `SectionList` in this folder. On a tablet the content is a centred
 * column, unless its style sets another `maxWidth`. Floating buttons never cover the end of the content.
 */
export const ScrollView = (props: Props) => {
  const scroller = useScroller(props);
  return (
    <Scroller horizontal={props.horizontal}>
      <PlatformScrollView scrollEventThrottle={100} {...props} {...scroller} />
    </Scroller>
  );
};
