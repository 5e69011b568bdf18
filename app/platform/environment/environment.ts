import { File, Paths } from 'expo-file-system';

const file = () => new File(Paths.document, 'environment.txt');

/** The server that was chosen in a developer build. The app needs it while it loads, so it can't wait for storage. */
export const EnvConfig = {
  get endpoint(): string {
    return file().exists ? file().textSync() : '';
  },
  setEndpoint(name: string) {
    file().write(name);
  },
};
