import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, useWindowDimensions } from 'react-native';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { Touchable } from '@/ui/buttons/Touchable';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { isNotEmpty } from '@/ui/inputs/inputValidators';
import { Container } from '@/ui/inputs/note/Container';
import { noteEditorImages } from '@/ui/inputs/note/images';
import { TextBoxWithCounter } from '@/ui/inputs/note/TextBoxWithCounter';
import { animate } from '@/ui/kit/motion/animate';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type FlagProps = { isFlagged: boolean; onPress?: () => void };

const Flag = ({ isFlagged, onPress }: FlagProps) => {
  const { color } = useTheme().appBar.button.text;
  return (
    <Touchable onPress={onPress} style={styles.flag}>
      <Image
        source={isFlagged ? noteEditorImages.flagged : noteEditorImages.unflagged}
        style={[styles.flagImage, { tintColor: color }]}
      />
      <AnimatedLabel style={{ fontSize: 16, color }}>{isFlagged ? 'Pinned' : 'Unpinned'}</AnimatedLabel>
    </Touchable>
  );
};

type Props = {
  value?: string;
  title?: string;
  placeholder?: string;
  /** Called when the editor has closed without saving. The parent must then remove the editor. */
  closeNoteEditor: () => void;
  /** Called with the text when the editor has closed. The parent must then save the text and remove the editor. */
  saveNote: (text: string) => void;
  validator?: (text: string) => boolean;
  /**
   * Asks before the editor closes, even if the user hasn't changed the text, because the initial text isn't saved anywhere
   * yet.
   */
  isUnsaved?: boolean;
  /** Called for each change, so that the parent can keep the text in case the app is killed. */
  onChangeText?: (text: string) => void;
  /** Slides the editor in and out. */
  animate?: boolean;
  /**
   * The text is an e-mail, and the button says "Send". The editor stays open until the parent receives the server's response
   * and removes the editor.
   */
  isEmail?: boolean;
  isSending?: boolean;
  /**
   * The key under which the parent stores the unsaved text. With this key the editor knows whether the text is already being
   * saved, and then closes without a question.
   */
  entries?: string;
  /** Replaces the title with a button that pins the note. */
  showFlag?: boolean;
  isFlagged?: boolean;
  toggleFlag?: () => void;
  testID?: string;
};

/** A full-screen editor for one text. */
export const NoteEditor = ({
  value = '',
  title = 'Add Notes',
  placeholder = 'Type notes here',
  closeNoteEditor,
  saveNote,
  validator = isNotEmpty,
  isUnsaved = false,
  onChangeText,
  animate: slides = false,
  isEmail = false,
  isSending = false,
  entries,
  showFlag = false,
  isFlagged = false,
  toggleFlag,
  testID,
}: Props) => {
  const { height } = useWindowDimensions();
  const [text, setText] = useState(value);
  const [isSavePressed, setSavePressed] = useState(false);
  /** True while the editor slides out. Its buttons are still visible then, and their presses are ignored. */
  const isLeaving = useRef(false);
  const [position] = useState(() => new Animated.Value(slides ? 0 : 1));

  const slide = (toValue: number, onEnd?: () => void) =>
    animate(position, { toValue, duration: 300, easing: Easing.linear, useNativeDriver: true }).start(() => onEnd?.());
  const leave = (onLeft: () => void) => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    if (slides) slide(0, onLeft);
    else onLeft();
  };

  const isChanged = text !== value || isUnsaved;
  const leaveForm = useUnsaved(() => !isLeaving.current && isChanged, { entries });

  const save = () => {
    if (!validator(text)) {
      alert.show({ message: strings.trainerNote.emptyNote });
      return;
    }
    if (isEmail) return saveNote(text);
    setSavePressed(true);
    leave(() => saveNote(text));
  };
  const cancel = () => {
    if (!isLeaving.current) leaveForm(() => leave(closeNoteEditor));
  };
  useNoSwipe(isChanged);

  // biome-ignore lint/correctness/useExhaustiveDependencies: slides in once
  useEffect(() => {
    if (slides) slide(1);
  }, []);

  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Animated.View style={[styles.editor, { transform: [{ translateY }] }]}>
      <BackHardwareHandler
        onBack={() => {
          cancel();
          return true;
        }}
      />
      <Header
        {...buildHeaderProps({
          headerLeft: <NavbarText onPress={cancel} testID={TEST_ID.NAV_BAR.CANCEL} text={strings.navbar.cancel} />,
          headerRight: (
            <PrimaryText
              disabled={isSavePressed || isSending || !validator(text)}
              onPress={save}
              testID={TEST_ID.NAV_BAR.SAVE}
              text={isEmail ? strings.navbar.send : strings.navbar.save}
            />
          ),
          headerTitle: showFlag ? <Flag isFlagged={isFlagged} onPress={toggleFlag} /> : title,
          headerTitleReplaceable: false,
        })}
      />
      <Container>
        <TextBoxWithCounter
          autoFocus
          // Text that is typed after "Send" would be lost when the response closes the editor.
          editable={!isSending}
          onChangeText={(typed) => {
            setText(typed);
            onChangeText?.(typed);
          }}
          placeholder={placeholder}
          style={styles.text}
          testID={testID}
          underlineColorAndroid="transparent"
          value={value}
        />
      </Container>
    </Animated.View>
  );
};

const { dark, white } = colorTable.colors;
const styles = StyleSheet.create({
  editor: { ...StyleSheet.absoluteFill, backgroundColor: white },
  text: { fontSize: 16, color: dark, backgroundColor: white },
  flag: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  flagImage: { marginRight: 4 },
});
