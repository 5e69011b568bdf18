import type { Dispatch } from 'redux';
import { strings } from '@/core/strings/strings';
import { addAttachmentFile } from '@/feature/people/attachments/actions';
import type { FileInfo } from '@/feature/people/attachments/types';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';

const { editTitle, titlePlaceholder } = strings.mealPlannerStrings.uploadPDF;
const { cancel, confirm } = strings.dialogs;

/** Asks for the name of the meal plan that a PDF becomes, and sends the file. */
export const showEditPdfNameAlert = (dispatch: Dispatch, fileInfo: FileInfo) =>
  alertPrompt.prompt(
    editTitle,
    null,
    [
      { text: cancel },
      {
        text: confirm,
        style: 'cancel',
        disableAble: true,
        onPress: (mealPlanName) => dispatch(addAttachmentFile({ ...fileInfo, mealPlanName })),
      },
    ],
    { defaultValue: fileInfo.fileName, placeholder: titlePlaceholder },
  );
