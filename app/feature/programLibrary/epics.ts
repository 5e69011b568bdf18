import { debounceTime, map, merge, of, switchMap, takeUntil } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  clearSearchedPrograms,
  getPrograms,
  saveProgramList,
  saveSearchedPrograms,
  searchProgramProgress,
  searchPrograms,
} from '@/feature/programLibrary/actions';
import type { ProgramListName } from '@/feature/programLibrary/types';

const { dialogs } = strings;
const LISTS: ProgramListName[] = ['mine', 'shared'];

const getProgramsEpic: Epic = (actions, { getState }, { masterProgramService, User }) =>
  actions.pipe(
    ofType(getPrograms),
    switchMap(() => {
      const trainerID = User.id(getState(), true);
      const lists = LISTS.map((type) =>
        masterProgramService.getList$(trainerID, type).pipe(map((programs) => saveProgramList({ type, programs }))),
      );
      return merge(...lists).pipe(catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)));
    }),
  );

/** How long the typing of a name has to pause before it is searched for. */
const QUIET = 300;
const searchProgramsEpic: Epic = (actions, _store, { masterProgramService }) =>
  actions.pipe(
    ofType(searchPrograms),
    debounceTime(QUIET),
    switchMap(({ payload }) => {
      const searchTerm = payload.searchQuery.trim();
      if (!searchTerm) return of(saveSearchedPrograms([]), searchProgramProgress(false));
      return masterProgramService.search$(searchTerm).pipe(
        map((programs) => saveSearchedPrograms(programs)),
        catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)),
        takeUntil(actions.pipe(ofType(clearSearchedPrograms))),
        startWithEndWith(searchProgramProgress(true), searchProgramProgress(false)),
      );
    }),
  );

export const programLibraryEpics = combineEpics(getProgramsEpic, searchProgramsEpic);
