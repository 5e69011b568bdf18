import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { openTrainerNote, openTrainerNoteFilter } from '@/feature/people/trainerNotes/actions';
import { changeNotesEpics } from '@/feature/people/trainerNotes/epics/change';
import { loadNotesEpics } from '@/feature/people/trainerNotes/epics/load';

const { title } = strings.trainerNote;

const openNotesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openTrainerNote),
    mergeMap(({ payload: { id, attachTo, transitionType = TRANSITION_TYPES.SLIDE_VERTICAL } }) => [
      navigateTo(
        'TrainerNotes',
        { title, id, attachTo, transition: { type: transitionType } },
        `notes_${id}_${attachTo}`,
      ),
    ]),
  );

const openFilterEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openTrainerNoteFilter),
    mergeMap(({ payload: { id, attachTo } }) => [
      navigateTo('TrainerNoteFilter', { title, id, attachTo: attachTo ?? undefined }),
    ]),
  );

export const trainerNoteEpics = combineEpics(openNotesEpic, openFilterEpic, loadNotesEpics, changeNotesEpics);
