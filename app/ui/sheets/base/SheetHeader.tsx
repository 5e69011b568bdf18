import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { SheetHeaderColumn } from '@/ui/sheets/base/SheetHeaderColumn';
import { SheetHeaderContainer } from '@/ui/sheets/base/SheetHeaderContainer';
import { SheetHeaderTitle } from '@/ui/sheets/base/SheetHeaderTitle';

export type SheetHeaderProps = {
  title?: string;
  buttonText?: string;
  buttonPress?: () => void;
  buttonTextStyles?: StyleProp<TextStyle>;
  leftButtonText?: string;
  leftButtonPress?: () => void;
  leftButtonTextStyles?: StyleProp<TextStyle>;
};

type Part = ComponentType<{ children: ReactNode }>;

/** Creates the header of a sheet, for one of the two looks of sheets. */
export const buildSheetHeader =
  (Container: Part, Title: Part) =>
  ({
    title,
    buttonText,
    buttonPress,
    buttonTextStyles,
    leftButtonText,
    leftButtonPress,
    leftButtonTextStyles,
  }: SheetHeaderProps) => (
    <Container>
      {!!leftButtonText && leftButtonPress && (
        <SheetHeaderColumn>
          <LinkButton
            onPress={leftButtonPress}
            text={leftButtonText}
            textStyle={[styles.button, leftButtonTextStyles]}
          />
        </SheetHeaderColumn>
      )}
      {!!title && <Title>{title}</Title>}
      {!!buttonText && buttonPress && (
        <SheetHeaderColumn right>
          <LinkButton onPress={buttonPress} text={buttonText} textStyle={[styles.button, buttonTextStyles]} />
        </SheetHeaderColumn>
      )}
    </Container>
  );

export const SheetHeader = buildSheetHeader(SheetHeaderContainer, SheetHeaderTitle);

const styles = StyleSheet.create({ button: { fontSize: 17, fontWeight: 'bold' } });
