import type { ScreenProps } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { FormFrame } from '@/feature/people/customForm/components/FormFrame';
import { OpenCheckInPage } from '@/feature/people/customForm/components/OpenCheckInPage';
import { useDailyCustomForm } from '@/feature/people/customForm/useDailyCustomForm';
import { BackButton } from '@/ui/navbar/BackButton';
import { PrimaryText } from '@/ui/navbar/NavbarText';

const { dailyCustomFormPage, skipNow } = strings.customFormStrings;

/** The screen of the form that the client was asked to fill in. */
export const CustomFormScreen = ({ route: { params } }: ScreenProps<'CustomForm'>) => {
  const item = useDailyCustomForm(params);
  return (
    <FormFrame
      header={{
        headerTitle: dailyCustomFormPage.checkInForm,
        headerLeft: <BackButton onPress={item.leave} />,
        headerRight: <PrimaryText onPress={item.leave} text={skipNow} />,
      }}
      item={item}
    >
      {(form) => <OpenCheckInPage {...params} form={form} />}
    </FormFrame>
  );
};
