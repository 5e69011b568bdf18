import { from, ignoreElements, mergeMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { attachFile } from '@/feature/community/messenger/actions/sidePanel';
import { showDocPicker } from '@/feature/community/messenger/epics/files/showDocPicker';

/** Shows the selected document on a screen where the user can add a comment. */
export const attachFileEpic: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(attachFile),
    mergeMap(({ payload: { threadID: threadId } }) =>
      from(showDocPicker((mediaData) => dispatch(openCommentFileScreen({ threadId, mediaData })))).pipe(
        ignoreElements(),
        catchFailure(showInfo(strings.dialogs.error, strings.attachment.errorOnFilePath)),
      ),
    ),
  );
