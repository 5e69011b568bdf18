import { File, Paths } from 'expo-file-system';

const file = () => new File(Paths.document, 'environment.txt');

/**
 * The server that was chosen in a developer build. It is stored in a file, which can be read synchronously, because the
 * app needs the server's name while its code loads.
 */
export const EnvConfig = {
  get endpoint(): string {
    return file().exists ? file().textSync() : '';
  },
  setEndpoint(name: string) {
    file().write(name);
  },
};
