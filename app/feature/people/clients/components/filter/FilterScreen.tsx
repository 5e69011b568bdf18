import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { RemoveFilter } from '@/feature/people/clients/components/filter/RemoveFilter';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { Foot } from '@/ui/screen/Foot';

type Props = {
  title: string;
  /** The text of the save button. Used only with `onSave`. */
  saveText?: string;
  onSave?: () => void;
  onBack?: () => void;
  /** Clears the selection. */
  onRemove?: () => void;
  isLoading?: boolean;
  children: ReactNode;
};

/** The common frame of the filter screens. */
export const FilterScreen = ({ title, saveText, onSave, onBack, onRemove, isLoading, children }: Props) => (
  <View style={styles.screen}>
    <Header
      {...buildHeaderProps({
        headerTitle: title,
        headerLeft: <BackButton onPress={onBack} />,
        headerRight: onSave && <PrimaryText onPress={onSave} text={saveText} />,
      })}
    />
    <Card>
      <KeyboardAvoidingContainer>{children}</KeyboardAvoidingContainer>
      {onRemove && (
        <Foot>
          <RemoveFilter onPress={onRemove} />
        </Foot>
      )}
      <FullScreenLoader inProgress={isLoading} />
    </Card>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
});
