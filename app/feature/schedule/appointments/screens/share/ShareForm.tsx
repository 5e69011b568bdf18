import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TextWithMention } from '@/feature/community/messenger/components/text/TextWithMention';
import { isGroupAdminByThreadId } from '@/feature/community/messenger/selectors/threads';
import { appointmentBadgeImages } from '@/feature/schedule/appointments/images';
import type { AppointmentShareParams } from '@/feature/schedule/appointments/types';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { ListSection } from '@/ui/list/ListSection';
import { OptionRow } from '@/ui/list/OptionRow';
import { Loadable } from '@/ui/loading/Loadable';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { appointmentStrings, appointmentTexts, messenger, navbar } = strings;
const texts = appointmentTexts.xolAppointmentShare;
const { paidSession, virtual } = appointmentBadgeImages;

/** An appointment type that can be shared. `value` is sent, and the other fields are shown to the trainer. */
export type Shareable<Value> = { key: string; label: string; isPaid?: boolean; isVirtual?: boolean; value: Value };

type Props<Value> = AppointmentShareParams & {
  title: string;
  types: Shareable<Value>[];
  isLoading: boolean;
  hasFailed: boolean;
  load: () => void;
  onSend: (value: Value, text: string) => void;
  /** Shown above the list of types. */
  children?: ReactNode;
};

/**
 * The form to select an appointment type and write a message. For the leader of a group, the message mentions the whole group
 * by default.
 */
export const ShareForm = <Value,>({
  threadID,
  mentionsAvailable,
  title,
  types,
  isLoading,
  hasFailed,
  load,
  onSend,
  children,
}: Props<Value>) => {
  const showMenu = useActionSheet();
  const isLeader = useAppSelector((state) => threadID !== undefined && isGroupAdminByThreadId(threadID)(state));
  const { values, change, save, leave } = useEditor({
    name: 'appointmentShare',
    id: threadID,
    record: { typeKey: '', text: mentionsAvailable && isLeader ? `${messenger.atEveryone} ` : '' },
    onSave: () => chosen && onSend(chosen.value, values.text),
  });
  const chosen = types.find(({ key }) => key === values.typeKey);
  const choose = () => {
    Keyboard.dismiss();
    buildActionSheet(
      types.map(({ key, label, isPaid, isVirtual }) => ({
        option: label,
        rightIcon: [...(isPaid ? [paidSession] : []), ...(isVirtual ? [virtual] : [])],
        action: () => change({ typeKey: key }),
      })),
      showMenu,
      texts.appointmentPickerTitle,
      chosen?.label,
    )();
  };
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <NavbarText onPress={leave} text={navbar.cancel} />,
          headerRight: <PrimaryText disabled={!chosen} onPress={save} text={texts.send} />,
          headerTitle: title,
        })}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <View style={[column, styles.rows]}>{children}</View>
          <Loadable
            data={types}
            empty={<TextNullScreen text={appointmentStrings.share.noTypes} />}
            onRetry={load}
            status={isLoading ? Status.Loading : hasFailed ? Status.Error : Status.Success}
          >
            {() => (
              <ScrollView>
                <View style={styles.rows}>
                  <OptionRow onPress={choose} title={texts.appointmentType} value={chosen?.label ?? texts.select} />
                </View>
                <ListSection title={texts.textboxTitle.toUpperCase()} />
                <StyledTextInput
                  accessibilityLabel={texts.textboxTitle}
                  multiline
                  onChangeText={(text) => change({ text })}
                  placeholder={texts.textboxPlaceholder}
                  style={styles.text}
                  textRenderer={(text) => <TextWithMention style={styles.letters} text={text} threadId={threadID} />}
                  value={values.text}
                />
              </ScrollView>
            )}
          </Loadable>
        </KeyboardAvoidingContainer>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rows: { paddingHorizontal: 16 },
  text: { minHeight: 140, padding: 16, fontSize: 16, textAlignVertical: 'top' },
  letters: { fontSize: 16 },
});
