import { strings } from '@/core/strings/strings';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu, uploader } = strings;

/** Returns a function that opens the menu for an unsent message: retry or delete. */
export const useRetrySendMenu = ({ onRetry, onDelete }: { onRetry: () => void; onDelete: () => void }) =>
  buildActionSheet(
    [
      { option: uploader.retry, action: onRetry },
      { option: moreMenu.delete, action: () => showDeleteAlert(onDelete, uploader.deleteText) },
      { option: moreMenu.cancel },
    ],
    useActionSheet(),
  );
