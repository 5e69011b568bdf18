import { useCallback, useEffect, useState } from 'react';
import { catchError, map, of, Subject, startWith, switchMap } from 'rxjs';
import { messageFiles } from '@/core/files/messageFiles';

export type FileUrl =
  { status: 'none' | 'progress' } | { status: 'ready'; url: string } | { status: 'error'; error: unknown };

const read = ({ url, expires }: { url?: unknown; expires?: unknown } = {}): FileUrl => {
  if (typeof url !== 'string' || typeof expires !== 'string') throw new Error('Invalid response format');
  return { status: 'ready', url };
};

/**
 * Returns a function that requests the URL of a stored file. `onChange` gets the progress and the result of the latest request.
 * If `resetKey` changes, the old result is dropped.
 */
export const useGetFileUrl = (onChange: (file: FileUrl) => void, resetKey?: unknown, size?: number) => {
  const [questions] = useState(() => new Subject<number>());
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `resetKey` resets the state.
  useEffect(() => {
    onChange({ status: 'none' });
    const answers = questions.pipe(
      switchMap((id) =>
        messageFiles.getUrl$(id, size).pipe(
          map(read),
          catchError((error: unknown) => of<FileUrl>({ status: 'error', error })),
          startWith<FileUrl>({ status: 'progress' }),
        ),
      ),
    );
    const subscription = answers.subscribe(onChange);
    return () => subscription.unsubscribe();
  }, [onChange, questions, resetKey, size]);
  return useCallback((id: number) => questions.next(id), [questions]);
};
