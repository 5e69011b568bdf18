import { useState } from 'react';
import { type ScaledSize, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { type MeasuredLayout, MeasuredView } from '@/ui/inputs/keyboard/MeasuredView';
import { withDimensions } from '@/ui/inputs/keyboard/withDimensions';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

const Measured = () => {
  const [place, setPlace] = useState<MeasuredLayout>();
  return (
    <MeasuredView onMeasure={setPlace} style={styles.box}>
      {!!place && (
        <P>{`${place.width} by ${place.height}, at ${place.pageX} and ${Math.round(place.pageY)} on the screen`}</P>
      )}
    </MeasuredView>
  );
};

const WindowSize = withDimensions(({ dimensions }: { dimensions: ScaledSize }) => (
  <View style={styles.box}>
    <P>{`${dimensions.width} by ${dimensions.height}`}</P>
  </View>
));

const Comment = () => (
  <View style={styles.foot}>
    <StyledTextInput placeholder="Write a comment" style={styles.input} />
  </View>
);

const Avoiding = () => (
  <View style={styles.screen}>
    <KeyboardAvoidingContainer>
      <Comment />
    </KeyboardAvoidingContainer>
  </View>
);

const Padded = () => {
  const [height, setHeight] = useState(0);
  return (
    <View style={styles.screen}>
      <KeyboardPadding animate onChangeHeight={setHeight}>
        <P>{`The keyboard takes ${height}.`}</P>
        <Comment />
      </KeyboardPadding>
    </View>
  );
};

const { lightGray4, listSeparatorColor } = colorTable.colors;
const styles = StyleSheet.create({
  box: { marginHorizontal: 16, padding: 16, backgroundColor: lightGray4 },
  screen: { height: 200, marginHorizontal: 16, padding: 16, borderWidth: 1, borderColor: listSeparatorColor },
  foot: { flex: 1, justifyContent: 'flex-end' },
  input: { padding: 12, fontSize: 16, backgroundColor: lightGray4 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Where a view lies', Component: Measured },
  { title: 'The size of the window', Component: WindowSize },
  { title: 'Above the keyboard', Component: Avoiding },
  { title: 'Room for the keyboard', Component: Padded },
];
