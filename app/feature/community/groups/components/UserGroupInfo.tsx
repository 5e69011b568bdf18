import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { Touchable } from '@/ui/buttons/Touchable';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ScrollView } from '@/ui/screen/ScrollView';

type Props = {
  /** The key of the group's icon. */
  icon: string;
  onChangeIcon: () => void;
  inputText: string;
  onChangeText: (text: string) => void;
  children?: ReactNode;
};

const texts = strings.groups;

/** Fields for the icon and the name of a group. */
export const UserGroupInfo = ({ icon, onChangeIcon, inputText, onChangeText, children }: Props) => {
  const borderColor = useTheme().accentColor;
  return (
    <KeyboardAvoidingContainer>
      <ScrollView contentContainerStyle={styles.content}>
        <Touchable
          accessibilityLabel={texts.changeIcon}
          onPress={onChangeIcon}
          style={styles.frame}
          testID={getTestID(TEST_ID.MY_GROUPS.ICON)}
        >
          <GroupPicture icon={icon} size={90} />
        </Touchable>
        <StyledTextInput
          accessibilityLabel={texts.nameGroup}
          autoFocus
          onChangeText={onChangeText}
          placeholder={texts.nameGroup}
          placeholderTextColor={colorTable.colors.placeholderTextColor}
          style={[styles.input, { borderColor }]}
          testID={getTestID(TEST_ID.MY_GROUPS.NAME_INPUT)}
          value={inputText}
        />
        {children}
      </ScrollView>
    </KeyboardAvoidingContainer>
  );
};

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: 32, paddingBottom: 32 },
  frame: {
    width: 124,
    height: 124,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 62,
    borderColor: colorTable.colors.lightGray,
  },
  input: {
    width: 300,
    marginTop: 24,
    marginBottom: 32,
    paddingVertical: 8,
    borderBottomWidth: 1,
    fontSize: 22,
    textAlign: 'center',
    color: colorTable.colors.dark,
  },
});
