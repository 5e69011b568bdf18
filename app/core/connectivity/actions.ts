import { createAction } from '@/core/store/action';

/** The system has reported whether the device is connected. It often does so without a change. */
export const connectivityChange = createAction<boolean>('CONNECTIVITY_CHANGE');
/** The device is connected again. */
export const connectionFound = createAction('CONNECTION_FOUND');
export const saveConnectivityState = createAction('SAVE_CONNECTIVITY_STATE', (connectivityInfo: boolean) => ({
  payload: { connectivityInfo },
}));
export const changeConnectionType = createAction('CHANGE_CONNECTION_TYPE', (type: string) => ({ payload: { type } }));
