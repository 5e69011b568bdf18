import { pickNewest } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  forgetDailyCustomForm,
  remindOfCustomForm,
  saveDailyCustomForm,
  setCustomFormInProgress,
  setDueCustomForm,
} from '@/feature/people/customForm/actions';
import type { CustomFormState } from '@/feature/people/customForm/types';

/** The number of forms that are stored on the device. Newer forms have higher ids. */
const FORMS = 30;

export const persist: SlicePersistence<CustomFormState> = {
  blacklist: ['inProgress', 'due'],
  transforms: [
    {
      branches: ['dailyCustomForm'],
      onPersist: (forms: CustomFormState['dailyCustomForm']) => pickNewest(forms, FORMS),
    },
  ],
};

const initialState: CustomFormState = { inProgress: {}, dailyCustomForm: {} };

export const customFormReducer = createReducer(initialState, (on) => {
  on.addCase(setCustomFormInProgress, (state, { payload }) => {
    state.inProgress = { ...state.inProgress, [payload.id]: payload.inProgress };
  })
    .addCase(saveDailyCustomForm, (state, { payload: { id, dailyCustomForm } }) => {
      state.dailyCustomForm[id] = dailyCustomForm;
      // Don't remind the client of a form that they have just filled in.
      if (state.due?.id === Number(id) && dailyCustomForm.status === 'tracked') state.due = null;
    })
    .addCase(forgetDailyCustomForm, (state, { payload }) => {
      delete state.dailyCustomForm[payload];
    })
    .addCase(setDueCustomForm, (state, { payload }) => {
      state.due = payload;
    })
    .addCase(remindOfCustomForm, (state, { payload }) => {
      state.remindedOf = payload;
    });
});
