import { useEffect, useState } from 'react';
import { files } from '@/platform/files/files';

/** Returns the current address of a file from its permanent "file://" address. Other addresses stay as they are. */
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
