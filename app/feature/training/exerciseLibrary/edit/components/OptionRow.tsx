import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = {
  caption: string;
  /** Opens the editor. If it is set, the row has a link. */
  onEdit?: () => void;
  testID?: string;
  children?: ReactNode;
};

/** A value of an exercise in the classic look: its caption, with the value below. */
export const OptionRow = ({ caption, onEdit, testID, children }: Props) => (
  <>
    <InfoWrap size={InfoWrap.Size.Unbounded}>
      <InfoRow style={styles.caption}>
        <InfoTitle>{caption}</InfoTitle>
        {onEdit && (
          <LinkButton
            accessibilityLabel={`${strings.manageExercise.edit} ${caption}`}
            onPress={onEdit}
            testID={testID}
            text={strings.manageExercise.edit}
          />
        )}
      </InfoRow>
      {children}
    </InfoWrap>
    <ListDivider />
  </>
);

type ValueProps = { text: string; onPress?: () => void; editable: boolean; testID: string };

/** A value that opens its editor when pressed. */
export const ValueLink = ({ text, onPress, editable, testID }: ValueProps) => (
  <LinkButton
    disabled={!editable}
    linkButtonStyle={styles.value}
    linkColors={editable ? undefined : disabledLinkColors}
    onPress={onPress}
    testID={testID}
    text={text}
    textStyle={styles.text}
  />
);

const { gray, grayAluminium, grayPressedColor } = colorTable.colors;
const disabledLinkColors = { disabledColor: gray, textColor: grayAluminium, pressedColor: grayPressedColor };

const styles = StyleSheet.create({
  caption: { flexGrow: 0 },
  value: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: 4 },
  text: { flexShrink: 1, fontSize: 16, fontWeight: 'normal', textAlign: 'left' },
});
