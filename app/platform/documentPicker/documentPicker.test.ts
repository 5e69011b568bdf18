import { getDocumentAsync } from 'expo-document-picker';
import { cachePath, files } from '@/platform/files/files';
import { pickDocument } from './documentPicker';

jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));

test('a document without type and size from Android gets its size from the file', async () => {
  const picked = `${cachePath}/DocumentPicker/plan`;
  await files.write(picked, 'twelve bytes');
  const asset = { uri: await files.uri(picked), name: 'plan', mimeType: null, size: null, lastModified: 0 };
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [asset] } as never);
  const answered = jest.fn();
  const document = pickDocument(['*/*']).finally(answered);
  await new Promise((resolve) => setTimeout(resolve, 500));
  // The iPhone's picker is still closing, and a dialog that opens now would never appear.
  expect(answered).not.toHaveBeenCalled();
  expect(await document).toMatchObject({ name: 'plan', type: undefined, size: 12 });
});
