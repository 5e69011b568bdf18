export const healthDataPaths = {
  add: 'healthData/add',
  getList: 'healthData/getList',
  addSleep: 'healthData/addSleep',
  getListSleep: 'healthData/getListSleep',
  addBodyStatus: '/healthData/addBodyStatus',
} as const;

export const partnerPaths = {
  withings: { sync: '/withings/sync', getStatus: '/withings/getstatus', page: 'withingsLink.ashx' },
  fitbit: { sync: '/fitbit/sync', getStatus: '/fitbit/getstatus' },
  garmin: { sync: '/garmin/sync', getStatus: '/garmin/getStatus', page: 'oAuthV1Connect.ashx' },
  mfp: {
    sync: '/mfp/sync',
    getStatus: '/mfp/getStatus',
    enableDiaryShare: '/mfp/enableDiaryShare',
    getHealthStatus: '/mfp/getHealthStatus',
  },
  /** The page that connects Fitbit and MyFitnessPal. */
  page: 'oAuthConnect.ashx',
} as const;

/** The server's ids of the other companies' apps that can be connected. */
export const PARTNER_APP_ID = { fitbit: 1, mfp: 2, garmin: 5 } as const;
