import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props = { date: string; isLoading: boolean; isDirty: boolean; onSave: () => void; onBack: () => void };

/** The header of a day in the water tracker. Only clients can change their entries. */
export const WaterIntakeHeader = ({ date, isLoading, isDirty, onSave, onBack }: Props) => {
  const isClient = useAppSelector(User.isClient);
  const handleBack = () => {
    onBack();
    return true;
  };
  return (
    <>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled: isLoading && isDirty,
          headerLeft: <CloseButton onPress={onBack} />,
          headerTitle: formatDate(date, TITLE_DATE_FORMAT),
          headerRight: isClient && <NavbarText disabled={!isDirty} onPress={onSave} text={strings.dialogs.save} />,
        })}
      />
    </>
  );
};
