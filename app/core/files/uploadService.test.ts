import { lastValueFrom, Subject, toArray } from 'rxjs';
import { uploadService } from '@/core/files/uploadService';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import type { UploadAnswer, UploadProgress } from '@/platform/uploader/types';
import { uploader } from '@/platform/uploader/uploader';

jest.mock('@/platform/uploader/uploader', () => ({ uploader: { upload$: jest.fn() } }));

const params = {
  url: 'https://api.example/file/upload',
  path: '/photos/my meal.jpg',
  headers: { 'Content-Type': 'application/json' },
};
let transfer: Subject<UploadProgress | UploadAnswer>;

beforeEach(() => {
  jest.useFakeTimers();
  transfer = new Subject();
  jest.mocked(uploader.upload$).mockReturnValue(transfer);
});

test('an upload reports its progress at most twice a second, then the response', async () => {
  const seen: unknown[] = [];
  uploadService
    .uploadMultipart({ params: { ...params, data: { attachTo: 5 } }, progress: uploadProgress })
    .subscribe((value) => seen.push(value));
  await jest.advanceTimersByTimeAsync(0);
  for (const sent of [0, 100, 199]) transfer.next({ sent, total: 300 });
  expect(seen).toEqual([uploadProgress(0)]);
  await jest.advanceTimersByTimeAsync(500);
  expect(seen).toEqual([uploadProgress(0), uploadProgress(66)]);
  transfer.next({ status: 201, body: '{"id":12}' });
  transfer.complete();
  await jest.advanceTimersByTimeAsync(1000);
  expect(seen.slice(2)).toEqual([{ id: 12 }]);
  expect(seen.map(uploadService.isUploadProgressAction)).toEqual([true, true, false]);
  expect(uploader.upload$).toHaveBeenCalledWith({
    method: 'POST',
    url: params.url,
    uri: 'file:///photos/my%20meal.jpg',
    headers: { 'Content-Type': 'multipart/form-data' },
    form: { texts: { name: 'data', data: '{"attachTo":5}' }, fileField: 'file1' },
  });
});

test('a raw upload fails if the status is an error, and otherwise emits the response text', async () => {
  const send = async (status: number) => {
    transfer = new Subject();
    jest.mocked(uploader.upload$).mockReturnValue(transfer);
    const result = lastValueFrom(uploadService.uploadRaw({ params }).pipe(toArray()));
    const settled = result.catch((error) => error);
    await jest.advanceTimersByTimeAsync(0);
    transfer.next({ sent: 1, total: 1 });
    transfer.next({ status, body: 'stored' });
    transfer.complete();
    return settled;
  };
  expect(await send(204)).toEqual(['stored']);
  expect(await send(300)).toBe(300);
});

test('a raw upload can use POST and another interval for its progress', async () => {
  const seen: unknown[] = [];
  uploadService
    .uploadRaw({ params, method: 'POST', progress: uploadProgress, interval: 200 })
    .subscribe((value) => seen.push(value));
  await jest.advanceTimersByTimeAsync(0);
  for (const sent of [0, 999]) transfer.next({ sent, total: 1000 });
  await jest.advanceTimersByTimeAsync(200);
  transfer.next({ status: 200, body: 'stored' });
  await jest.advanceTimersByTimeAsync(0);
  expect(seen).toEqual([uploadProgress(0), uploadProgress(99), 'stored']);
  expect(uploader.upload$).toHaveBeenCalledWith(expect.objectContaining({ method: 'POST', headers: params.headers }));
});

test('unsubscribing cancels the upload', async () => {
  const upload = uploadService.uploadRaw({ params }).subscribe();
  await jest.advanceTimersByTimeAsync(0);
  expect(transfer.observed).toBe(true);
  upload.unsubscribe();
  expect(transfer.observed).toBe(false);
});
