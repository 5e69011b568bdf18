import { useEffect, useState } from 'react';
import { files } from '@/platform/files/files';

/** What opens a file of the app that is named by its lasting "file://" address; any other address as it is. */
export const useFileAddress = (uri: string) => {
  const [file, setFile] = useState<{ uri: string; address: string }>();
  const isFile = uri.startsWith('file:');
  useEffect(() => {
    if (!isFile) return;
    let isWanted = true;
    files.uri(uri).then(
      (address) => isWanted && setFile({ uri, address }),
      () => undefined,
    );
    return () => {
      isWanted = false;
    };
  }, [uri, isFile]);
  if (!isFile) return uri;
  return file?.uri === uri ? file.address : undefined;
};
