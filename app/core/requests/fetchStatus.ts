export const Status = {
  Refreshing: 'refreshing',
  Loading: 'loading',
  LoadingMore: 'loadingMore',
  Error: 'error',
  Success: 'success',
} as const;
export type Status = (typeof Status)[keyof typeof Status];

/** The status of the last request for a list. `errorCode` is the server's code and only set after an error. */
export type FetchStatus = { status: Status; errorCode?: number };

export const defaultFetchStatus: FetchStatus = { status: Status.Loading };

export const configFetchStatus = (status: Status, errorCode?: number): FetchStatus =>
  status === Status.Error ? { status, errorCode } : { status };

export const FetchStatus = { configFetchStatus, Types: { Status, defaultFetchStatus } };

declare module '@/core/store/state' {
  interface Services {
    FetchStatus: typeof FetchStatus;
  }
}
