import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  createValue,
  ReactionPopUpProvider,
  type ReactionPopUpValue,
  type ReactionSource,
} from '@/ui/conversation/reactions/popUp';
import { ReactionPopUp } from '@/ui/conversation/reactions/ReactionPopUp';
import { MeasuredView } from '@/ui/inputs/keyboard/MeasuredView';

type Props = Pick<ReactionSource, 'userInfoSelector' | 'reactionsSelector'> & {
  onReactionSelected: ReactionSource['onReactionSelect'];
  renderContent: (value: ReactionPopUpValue) => ReactNode;
};

/** Wraps a conversation, and provides one reaction menu for all its messages or comments. */
export const ReactionProviderView = ({ onReactionSelected, renderContent, ...selectors }: Props) => {
  const [value] = useState(() => createValue({ ...selectors, onReactionSelect: onReactionSelected }));
  const [offset, setOffset] = useState(0);
  return (
    <ReactionPopUpProvider value={value}>
      <View style={styles.fill}>
        <MeasuredView onMeasure={({ pageY }) => setOffset(pageY)} style={styles.fill}>
          {renderContent(value)}
        </MeasuredView>
        <ReactionPopUp offset={offset} onReactionSelected={onReactionSelected} />
      </View>
    </ReactionPopUpProvider>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
