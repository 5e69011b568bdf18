import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';
import { TextBoxWithCounter } from '@/ui/inputs/note/TextBoxWithCounter';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P } from '@/ui/text/Typography';

type ScreenProps = Partial<ComponentProps<typeof NoteEditor>> & { note: string };

/** A screen with one note. The editor opens above it. */
const Screen = ({ note, ...rest }: ScreenProps) => {
  const [text, setText] = useState(note);
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.screen}>
      <P>{text || 'No note yet.'}</P>
      <LinkButton onPress={() => setOpen(true)} text="Write" />
      {isOpen && (
        <NoteEditor
          {...rest}
          closeNoteEditor={() => setOpen(false)}
          saveNote={(next) => {
            setText(next);
            setOpen(false);
          }}
          value={text}
        />
      )}
    </View>
  );
};

const ClientNote = () => {
  const [isFlagged, setFlagged] = useState(false);
  return (
    <Screen
      animate
      isFlagged={isFlagged}
      note="Knee is fine again. Start with light squats."
      showFlag
      toggleFlag={() => setFlagged(!isFlagged)}
    />
  );
};

const Email = () => <Screen isEmail note="" placeholder="How can we help?" title="Contact Support" />;

const highlightMentions = (text: string) =>
  text.split(/(@\w+)/).map((part, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: only their order identifies the parts
    <AnimatedLabel key={index} style={part.startsWith('@') && styles.mention}>
      {part}
    </AnimatedLabel>
  ));

const TextBoxes = () => (
  <View style={styles.boxes}>
    <TextBoxWithCounter containerStyles={styles.box} maxLength={160} style={styles.text} value="See you at six." />
    <TextBoxWithCounter
      containerStyles={styles.box}
      hideCounter
      maxLength={160}
      style={styles.text}
      textRenderer={highlightMentions}
      value="Great session, @Mia and @Noah!"
    />
  </View>
);

const { lightBlue, listSeparatorColor } = colorTable.colors;
const styles = StyleSheet.create({
  screen: {
    height: 300,
    marginHorizontal: 16,
    padding: 24,
    gap: 16,
    alignItems: 'flex-start',
    borderWidth: 1,
    borderColor: listSeparatorColor,
    overflow: 'hidden',
  },
  boxes: { gap: 16, paddingHorizontal: 16 },
  box: { height: 120, borderWidth: 1, borderRadius: 8, borderColor: listSeparatorColor },
  text: { fontSize: 16 },
  mention: { fontWeight: 'bold', color: lightBlue },
});

export const entries: CatalogueEntry[] = [
  { title: 'A note that can be pinned', Component: ClientNote },
  { title: 'An e-mail', Component: Email },
  { title: 'Text boxes', Component: TextBoxes },
];
